/*
 * A touch throws the ball upward with a random nudge to the side and plays a sound, if its group
 * is found.
 */
using System.Numerics;

namespace Bravonauts.Content.Playground;

/// <summary>Jumps when it is touched, and comes back when it has rolled away.</summary>
internal sealed class BouncyBall : Component, IPointerDownHandler
{
    private const float FarthestWay = 6;

    private Vector3 home;

    public void OnPointerDown(PointerData data)
    {
        Get<Body>()!.AddForce(new Vector3(Rng.Range(-1f, 1f), 6.5f, 0), ForceMode.Velocity);
        Stage.Get<SoundSystem>().FindGroup("sfx_boing")?.Play(Transform);
    }

    /// <summary>
    /// The ball has to be in its place before it wakes, since distances are measured from here.
    /// </summary>
    protected override void OnWake() => home = Transform.Position;

    protected override void OnUpdate()
    {
        if (Vector3.Distance(Transform.Position, home) > FarthestWay)
        {
            Transform.Position = home + new Vector3(0, 8, 0);
            Get<Body>()!.Velocity = Vector3.Zero;
        }
    }
}
