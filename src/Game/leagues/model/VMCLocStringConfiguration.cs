using KRT.Localization;

namespace VMC;

/// <summary>The words of a game with leagues outside of them: its play menu, its toolbar and the question before a game is given up.</summary>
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
