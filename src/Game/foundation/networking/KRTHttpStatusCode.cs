// An alias for the standard HTTP status codes.
global using KRTHttpStatusCode = System.Net.HttpStatusCode;
