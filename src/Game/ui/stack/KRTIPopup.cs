/*
 * Marks a presentable view as a popup, adding no members.
 */
namespace KRT.UI;

public interface KRTIPopup : KRTIPresentableUIView;
