using System.Collections;
using System.Numerics;

namespace Bravonauts.Behaviours;

/// <summary>
/// A line that is thrown: its head flies in an arc while its tail stays in the hand. At its full length it comes loose, shrinks and falls.
/// Also a plain line between two points.
/// </summary>
public sealed class WebThreadProjectile : Component
{
    /// <summary>Along the way that the head has flown.</summary>
    public float maxLength = 10;

    /// <summary>A line of two points, the tail and the head.</summary>
    [Required] public LineRenderer? lineRenderer;

    /// <summary>What the head can touch.</summary>
    public int mask = Layers.DefaultMask;

    /// <summary>The head has touched something. It flies on unless somebody calls <see cref="Stop"/>.</summary>
    public DesignerEvent<(WebThreadProjectile Line, Hit Hit)> OnConnected = new();

    private Routine? shootRoutine;

    public Vector3 Velocity { get; set; }

    /// <summary>Of the head.</summary>
    public Vector3 Position { get; set; }

    public Transform? OriginTransform { get; set; }

    public void Shoot(Transform originTransform, Vector3 velocity)
    {
        Stop();
        (OriginTransform, Velocity) = (originTransform, velocity);
        shootRoutine = StartRoutine(Fly());
    }

    /// <summary>Leaves the line as it is.</summary>
    public void Stop()
    {
        shootRoutine?.Stop();
        shootRoutine = null;
    }

    public void SetRendererEnabled(bool isShown) => lineRenderer!.Enabled = isShown;

    public void SetPositions(Vector3 tail, Vector3 head) => lineRenderer!.SetPoints(tail, head);

    private IEnumerator Fly()
    {
        var physics = Stage.Get<PhysicsWorld>();
        Vector3 gravity = physics.Gravity;
        Vector3 tail = OriginTransform!.Position;
        Vector3 head = Position = tail + Velocity * Time.Delta;
        float length = Vector3.Distance(tail, head);
        SetRendererEnabled(true);
        while (length < maxLength && OriginTransform.Exists())
        {
            tail = OriginTransform.Position;
            Velocity += gravity * Time.Delta;
            Vector3 step = Velocity * Time.Delta;
            if (physics.Raycast(new Ray(head, step), out Hit hit, step.Length(), mask))
            {
                Position = hit.Point;
                OnConnected.Raise((this, hit));
            }

            head += step;
            Position = head;
            length += step.Length();
            SetPositions(tail, head);
            yield return null;
        }

        for (float share = 1 - Time.Delta; share > 0; share -= Time.Delta)
        {
            tail = head + (tail - head).Normalized() * length * share;
            Velocity += gravity * Time.Delta;
            head += Velocity * Time.Delta;
            Position = head;
            SetPositions(tail, head);
            yield return null;
        }

        SetRendererEnabled(false);
    }
}
