namespace KRT.Audio;

/// <summary>Provides the songs that <see cref="KRTMusicManager"/> plays, and their volumes.</summary>
public abstract class KRTMusicProvider
{
    public abstract Sound? GetNextSong();

    /// <summary>The volume of the song that <see cref="GetNextSong"/> returned last.</summary>
    public virtual float GetNextVolume() => 1;

    public abstract bool NoSongsLeftBeforeLooping();

    public abstract void UnloadAllMusicClips();
}
