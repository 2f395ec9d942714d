/*
 * Holds the game that the leagues put aside and writes its score to the storage or reads it back.
 */
using KRT.Common;
using VMC.Leagues;

namespace Wendrel.Tests;

/// <summary>Puts a game aside that consists of its score.</summary>
internal sealed class LeagueSuspendedGame : VMCSuspendedGame
{
    internal sealed class Game : VMCISuspendedGameData
    {
        public int Score { get; set; }

        public void SaveSuspendedGameVariables(KRTIStorageWriter argWriter) => argWriter.SetInt("LeagueScore", Score);

        /// <summary>
        /// Uses the key of the writer above; a storage without it gives 0.
        /// </summary>
        public void RetrieveSuspendedGameVariables(KRTIStorageReader argReader) => Score = argReader.GetInt("LeagueScore", 0);
    }

    private Game _game = new();

    public override VMCISuspendedGameData GetSuspendedGameData() => _game;

    /// <summary>
    /// Takes only its own kind of game: the cast throws for other data.
    /// </summary>
    public override void UpdateSuspendedGameData(VMCISuspendedGameData argData) => _game = (Game)argData;
}
