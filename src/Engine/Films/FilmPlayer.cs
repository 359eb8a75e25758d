using R3;

namespace Engine;

/// <summary>Shows a film file in a texture, with its sound. Every film that was begun reports its end.</summary>
public sealed class FilmPlayer : Component
{
    private readonly Subject<bool> ended = new();
    private FilmFile? film;
    private Task<byte[]>? nextPicture;
    private int shown;
    private float seconds;

    /// <summary>What to show; blank before the first film.</summary>
    public Texture Picture { get; private set; } = new("Film", 1, 1);

    /// <summary>Emits once for each film: true if it played to its end, false if it broke off or could not even begin.</summary>
    public Observable<bool> Ended => ended;

    /// <summary>A film is open, running or not.</summary>
    public bool IsOpen => film != null;

    public bool IsPaused { get; private set; }

    public float Length => film?.Seconds ?? 0;

    /// <summary>Where it is, in seconds. Setting it jumps there, but not beyond its ends.</summary>
    public float Position
    {
        get => seconds;
        set
        {
            seconds = Math.Clamp(value, 0, Length);
            RefreshSound();
        }
    }

    /// <summary>The part that was shown, from 0 to 1.</summary>
    public float Share => film == null ? 0 : (float)shown / film.Count;

    private AudioSource Sound => Get<AudioSource>() ?? SceneObject.Add<AudioSource>();

    public void Play(string path)
    {
        Stop();
        try
        {
            film = FilmFile.Open(path);
            Picture = new Texture("Film", film.Width, film.Height);
            string soundPath = Path.ChangeExtension(path, ".ogg");
            Sound.clip = File.Exists(soundPath) ? new AudioClip(soundPath) : null;
            (shown, IsPaused, Position) = (-1, false, 0);
            Show(0);
        }
        catch (Exception exception) when (exception is IOException or InvalidDataException or UnauthorizedAccessException or ArgumentException)
        {
            Break(exception);
        }
    }

    public void Pause(bool pause)
    {
        IsPaused = pause;
        RefreshSound();
    }

    /// <summary>Ends the film without a report.</summary>
    public void Stop()
    {
        film?.Dispose();
        film = null;
        nextPicture = null;
        Sound.Stop();
    }

    /// <summary>A hidden window stands still, but its speaker does not.</summary>
    protected internal override void OnWake() => Own(Stage.Get<Device>().PauseChanged.Subscribe(isHidden => RefreshSound(isHidden)));

    protected internal override void OnUpdate()
    {
        if (film == null || IsPaused)
        {
            return;
        }

        // The ear notices a slip sooner than the eye does, so the sound leads.
        AudioSource sound = Sound;
        seconds = sound.IsPlaying && sound.Position > 0 ? (float)sound.Position / sound.clip!.Rate : seconds + Time.RealDelta;
        int due = (int)(seconds * film.PicturesPerSecond);
        if (due >= film.Count)
        {
            Finish(isComplete: true);
            return;
        }

        try
        {
            Show(due);
        }
        catch (Exception exception) when (exception is IOException or InvalidDataException)
        {
            Break(exception);
        }
    }

    protected internal override void OnDestroy() => Stop();

    private void Show(int picture)
    {
        if (picture == shown)
        {
            return;
        }

        FilmFile open = film!;
        byte[] pixels = nextPicture != null && picture == shown + 1 ? nextPicture.GetAwaiter().GetResult() : open.Read(picture);
        pixels.CopyTo(Picture.Pixels, 0);
        Picture.MarkChanged();
        shown = picture;
        nextPicture = picture + 1 < open.Count ? Task.Run(() => open.Read(picture + 1)) : null;
    }

    private void RefreshSound(bool isHidden = false)
    {
        if (film == null || IsPaused || isHidden)
        {
            Sound.Stop();
        }
        else
        {
            Sound.Play(seconds);
        }
    }

    private void Break(Exception exception)
    {
        Log.Error($"Could not load video file. {exception.Message}");
        Finish(isComplete: false);
    }

    private void Finish(bool isComplete)
    {
        Stop();
        ended.OnNext(isComplete);
    }
}
