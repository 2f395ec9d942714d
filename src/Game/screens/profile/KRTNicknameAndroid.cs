namespace KRT.Common;

/// <summary>The store that the game uses.</summary>
public class KRTNicknameAndroid(KRTINicknameServer? server = null) : KRTNicknameCustom(server);
