// The standard codes under their usual names and numbers.
global using KRTHttpStatusCode = System.Net.HttpStatusCode;
