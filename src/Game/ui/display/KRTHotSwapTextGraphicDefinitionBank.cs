/*
 * Closes the generic bank over text-graphic definitions, matching KRTHotSwapTextGraphicPair's bank
 * type.
 */
namespace KRT.UI;

public class KRTHotSwapTextGraphicDefinitionBank : KRTHotSwapBank<KRTTextGraphicDefinition>;
