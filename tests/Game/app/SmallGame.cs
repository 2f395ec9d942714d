using KRT.Common;

namespace Wendrel.Tests;

/// <summary>The framework's game manager without a game, for what only it does.</summary>
internal sealed class SmallGame : KRTGameManagerBase, KRTISaveable
{
    private Action<KRTIStorageWriter> _save = static _ => { };

    public static SmallGame Current => (SmallGame)instance;

    /// <summary>Run after those of the framework.</summary>
    public List<Action> Steps { get; } = [];

    public Action<KRTIStorageWriter> Save { set => _save = value; }

    public override KRTUserSettings baseSettings { get; } = new();

    /// <summary>The idle table is not part of this game.</summary>
    public override KRTGameLogic? gameLogicBase => null;

    public static EngineTest Start() => EngineTest.Start(() =>
    {
        SceneObject scene = IdleManagers.CreateFrameworkScene();
        IdleManagers.AddForGameManager();
        scene.Add<SmallGame>();
    });

    void KRTISaveable.SaveMyData(KRTIStorageWriter argWriter) => _save(argWriter);

    void KRTISaveable.LoadMyData(KRTIStorageReader argReader) { }

    public override void PauseGameplayTimer() { }

    protected override void AddFirstUpdateSteps(List<Action> steps)
    {
        base.AddFirstUpdateSteps(steps);
        steps.AddRange(Steps);
    }

    protected override void AddSaveParts(KRTSaveParts parts)
    {
        base.AddSaveParts(parts);
        parts.Add(this);
    }
}
