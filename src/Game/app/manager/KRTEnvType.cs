namespace KRT.Common;

public enum KRTEnvType { Local, Dev, Test, Stage, Prod }
