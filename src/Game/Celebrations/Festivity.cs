namespace Bravonauts.Celebrations;

/// <summary>Whether something is being celebrated, for those who should wait until it is over.</summary>
internal sealed class Festivity : StageSystem
{
    /// <summary>As long as confetti flies and heroes cheer.</summary>
    private const float Duration = 3;

    private float end;

    public bool IsOn => Time.Now < end;

    public void Begin() => end = Time.Now + Duration;
}
