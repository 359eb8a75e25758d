/*
 * Scales itself with a sine of the time while enabled, and starts from nothing each time it is
 * enabled. A touch hides it and then tells its listeners.
 */
namespace Bravonauts.Places.Street;

/// <summary>Swells and shrinks at the nose of somebody who sleeps. A finger pops it.</summary>
internal sealed class SnoreBubble : Component, IPointerDownHandler
{
    private const float SecondsOfBreath = 3.2f;
    private const float Smallest = 0.45f;
    private const float GrowthPerSecond = 0.6f;

    private float size;

    public PrivateEvents.PointerEventDataEvent OnPop = new();

    public void OnPointerDown(PointerData data)
    {
        Particles.Bubbles.Spawn(Transform.Position, Quaternion.Identity);
        Transform.PlaySound("sfx_balloon_pop");
        SceneObject.SetActive(false);
        OnPop.Raise(data);
    }

    protected override void OnEnable() => Transform.LocalScale = new Vector3(size = 0);

    protected override void OnUpdate()
    {
        // Runs from 0.45 to 1 and back in 3.2 seconds.
        float breath = Smallest + (1 - Smallest) * (0.5f + 0.5f * MathF.Sin(Time.Now / SecondsOfBreath * MathF.Tau));
        // Growth is capped, so a new bubble swells from zero instead of jumping to the breath;
        // shrinking follows at once.
        size = MathF.Min(size + GrowthPerSecond * Time.Delta, breath);
        Transform.LocalScale = new Vector3(size);
    }
}
