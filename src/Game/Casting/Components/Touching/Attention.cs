namespace Bravonauts.Casting;

/// <summary>The actor that a finger has touched last. Who has nothing else to look at watches it for a moment.</summary>
public sealed class Attention : StageSystem
{
    private const float Seconds = 1.5f;

    private Transform? actor;
    private double until;

    public Transform? Actor => Time.Now < until ? actor.OrNull() : null;

    public void DrawTo(Transform touched)
    {
        actor = touched;
        until = Time.Now + Seconds;
    }
}
