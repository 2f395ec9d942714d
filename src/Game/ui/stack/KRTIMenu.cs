/*
 * Marks a presentable view as a menu, adding no members.
 */
namespace KRT.UI;

public interface KRTIMenu : KRTIPresentableUIView;
