using KRT.Localization;

namespace VMC;

/// <summary>The texts that a game with leagues needs outside the leagues' views: play menu, toolbar and forfeit dialog.</summary>
public sealed class VMCLocStringConfiguration
{
    public required LocString playMenuDuringFTUE;
    public required LocString playMenuRelaxedGame;
    public required LocString playMenuCompetitiveGame;
    public required LocString playMenuNewGameWithoutCompetitive;
    public required LocString toolbarButtonCompetitiveGame;
    public required LocString forfeitDialogTitle;
    public required LocString forfeitDialogMessage;
    public required LocString forfeitDialogButtonYes;
    public required LocString forfeitDialogButtonNo;
}
