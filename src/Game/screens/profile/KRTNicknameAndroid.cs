namespace KRT.Common;

/// <summary>The nickname store that the game uses.</summary>
public class KRTNicknameAndroid(KRTINicknameServer? server = null) : KRTNicknameCustom(server);
