namespace KRT.Audio;

/// <summary>The songs that <see cref="KRTMusicManager"/> plays, and how loud each is.</summary>
public abstract class KRTMusicProvider
{
    public abstract Sound? GetNextSong();

    /// <summary>Of the song given last.</summary>
    public virtual float GetNextVolume() => 1;

    public abstract bool NoSongsLeftBeforeLooping();

    public abstract void UnloadAllMusicClips();
}
