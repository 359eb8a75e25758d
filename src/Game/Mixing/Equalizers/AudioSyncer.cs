using System.Numerics;

namespace Bravonauts.Mixing;

/// <summary>Finds the beat: whenever the music gets louder or softer than a threshold. Needs an <see cref="AudioSpectrum"/> in the scene.</summary>
public abstract class AudioSyncer : Component
{
    /// <summary>The threshold.</summary>
    public float bias;

    /// <summary>Two beats are at least so many seconds apart.</summary>
    public float timeStep;

    /// <summary>Seconds in which a beat comes to its height.</summary>
    public float timeToBeat;

    /// <summary>How much of it is lost in a second afterwards.</summary>
    public float restSmoothTime;

    private float m_audioValue;
    private float m_timer;
    private float beatSeconds;
    private bool m_isBeat;

    protected override void OnUpdate()
    {
        float previous = m_audioValue;
        m_audioValue = Stage.Get<Loudness>().SpectrumValue;
        if (previous > bias != m_audioValue > bias && m_timer > timeStep)
        {
            OnBeat();
        }

        m_timer += Time.Delta;
        if (!m_isBeat)
        {
            MoveToRest(restSmoothTime * Time.Delta);
            return;
        }

        beatSeconds += Time.Delta;
        float share = timeToBeat > 0 ? Math.Min(beatSeconds / timeToBeat, 1) : 1;
        MoveToBeat(share);
        m_isBeat = share < 1;
    }

    protected virtual void OnBeat()
    {
        m_timer = 0;
        beatSeconds = 0;
        m_isBeat = true;
    }

    /// <param name="share">Of the whole way from where it stood when the beat came.</param>
    private protected abstract void MoveToBeat(float share);

    /// <param name="share">Of the way that is left.</param>
    private protected abstract void MoveToRest(float share);
}

/// <summary>A picture that changes colour with the beat.</summary>
public sealed class AudioSyncColor : AudioSyncer
{
    /// <summary>One of them at random; white if there are none.</summary>
    public List<Color> beatColors = [];
    public Color restColor;

    private Image? m_img;
    private Color from;
    private Color target;

    protected override void OnStart() => m_img = Get<Image>();

    protected override void OnBeat()
    {
        base.OnBeat();
        from = m_img!.color;
        target = beatColors.Count == 0 ? Color.White : beatColors[Rng.Range(0, beatColors.Count)];
    }

    private protected override void MoveToBeat(float share) => m_img!.color = Color.Lerp(from, target, share);

    private protected override void MoveToRest(float share) => m_img!.color = Color.Lerp(m_img.color, restColor, share);
}

/// <summary>Something that swells with the beat.</summary>
public sealed class AudioSyncScale : AudioSyncer
{
    public Vector3 beatScale;
    public Vector3 restScale;

    private Vector3 from;

    protected override void OnBeat()
    {
        base.OnBeat();
        from = Transform.LocalScale;
    }

    private protected override void MoveToBeat(float share) => Transform.LocalScale = Vector3.Lerp(from, beatScale, share);

    private protected override void MoveToRest(float share) =>
        Transform.LocalScale = Vector3.Lerp(Transform.LocalScale, restScale, Math.Min(share, 1));
}
