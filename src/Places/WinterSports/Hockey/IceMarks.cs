/*
 * Compares the velocity of one body from physics step to physics step: the trail draws while it is
 * fast, and a sudden change throws up snow. AddTo hangs the trail below the body and puts the
 * component on the body itself, where OnStart finds both again.
 */
using quillory.bulkavalorix.hockey;

namespace Bravonauts.Places.WinterSports;

/// <summary>What glides fast scratches the ice, and where it bumps into something, snow flies up.</summary>
public sealed class IceMarks : Component
{
    /// <summary>Units a second.</summary>
    private const float Fast = 1.5f;
    private const float HardBump = 5;

    private IcePhysicsBody body = null!;
    private TrailRenderer trail = null!;
    private Vector3 velocity;

    public static void AddTo(IcePhysicsBody body, float width)
    {
        new SceneObject("Scratch", body.Transform, new Vector3(0, 0.01f, 0)).Add<TrailRenderer>(it =>
        {
            it.lifetime = 0.7f;
            it.startWidth = width;
            it.endWidth = width * 0.4f;
            it.startColor = Color.White.WithAlpha(0.6f);
            it.isEmitting = false;
        });
        body.SceneObject.Add<IceMarks>();
    }

    protected override void OnStart() => (body, trail) = (Get<IcePhysicsBody>()!, SceneObject.GetInChildren<TrailRenderer>()!);

    protected override void OnPhysicsStep()
    {
        Vector3 before = velocity;
        velocity = body.rb!.Velocity;
        trail.isEmitting = body.ConstrainedToBounds && velocity.Length() > Fast;
        // Hard only if it was fast and changed much within one step: 6 thrown back to -4 differs
        // by 10 and puffs, 6 slowed to 2 differs by 4 and doesn't.
        if (body.ConstrainedToBounds && !body.Dragging.Value && before.Length() > HardBump && Vector3.Distance(before, velocity) > HardBump)
        {
            Snow.Puff.Spawn(body.Position + before.Normalized() * body.CollisionRadius, Quaternion.Identity);
        }
    }
}
