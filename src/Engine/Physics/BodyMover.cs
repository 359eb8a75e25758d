/*
 * Carries one Body between the game and the Jitter2 simulation. Prepare belongs before each step
 * and Finish after it: the first hands over moves, shape changes, settings and pushes made by
 * code, the second writes the simulated velocity and placement back to the object. Colliders are
 * kept as parts, from which Rebuild makes the rigid body's shapes around their common centre. The
 * rigid body's position is that centre and not the object's, so what passes between the two is
 * shifted by it. Stir and Prepare share a counter of steps that keeps a body awake.
 */
using System.Numerics;
using Jitter2;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>A body that physics moves, with its colliders, as the simulation knows it.</summary>
internal sealed class BodyMover
{
    private const float Reach = 0.5f;

    /// <summary>
    /// The simulation lets a body fall asleep without looking whether it was pushed or lost its ground in that very step.
    /// For this many steps after such an event it is woken again.
    /// </summary>
    private const int StepsAwake = 3;

    private readonly Body body;
    private readonly World world;
    private readonly RigidBody rigid;
    private readonly List<Part> parts = [];
    private bool hasNewParts = true;
    private Vector3 center;
    /// <summary>
    /// Half the smallest side of any collider; a body that goes further than this in one step could
    /// pass through things.
    /// </summary>
    private float thickness;
    private int stepsAwake;
    /// <summary>
    /// Where the object stood when both sides last agreed. A difference from it tells Prepare that
    /// code moved the object.
    /// </summary>
    private Placement lastPlacement;

    /// <summary>Of its centre, before the step.</summary>
    private Vector3 start;
    private Settings? settings;

    public BodyMover(World world, Body body)
    {
        this.world = world;
        this.body = body;
        rigid = world.CreateRigidBody();
        rigid.Friction = Simulation.Friction;
        rigid.DeactivationTime = TimeSpan.FromSeconds(0.5);
        rigid.Tag = body;
        // Makes the first Prepare hand over the velocity that the body already has.
        body.IsPushed = true;
    }

    public RigidBody Rigid => rigid;

    public bool IsAsleep => !rigid.IsActive;

    public Vector3 WorldCenter => Placement.Of(body.Transform).ToWorld(center);

    /// <summary>Where it may touch something in the next step.</summary>
    public Bounds Surroundings
    {
        get
        {
            Vector3 place = body.Transform.Position;
            var box = new Bounds(place, place);
            foreach (Part part in parts)
            {
                box = box.Including(part.Entry.Collider.Bounds);
            }

            // The way of one step is added on all sides, not just ahead: at 10 units per second
            // and steps of 0.02 seconds, 0.2 on top of the fixed reach.
            Vector3 reach = new Vector3(Reach) + Vector3.Abs(rigid.Velocity) * Clock.PhysicsSeconds;
            return new Bounds(box.Min - reach, box.Max + reach);
        }
    }

    /// <summary>Keeps all awake that touch something which goes or moves on.</summary>
    public static void StirNeighbours(RigidBody rigid)
    {
        foreach (Arbiter contact in rigid.Contacts)
        {
            Stir(contact.Body1);
            Stir(contact.Body2);
        }
    }

    public static void Stir(RigidBody? rigid)
    {
        // The constructor put the Body into the tag; whatever has no such tag, or no mover, is
        // passed over.
        if (rigid?.Tag is Body { Mover: { } mover })
        {
            mover.stepsAwake = StepsAwake;
        }
    }

    public void Add(ColliderTree.Entry entry)
    {
        // The place is not known yet. HasOtherShape fills it in, with the versions, at the next
        // Prepare.
        parts.Add(new Part(entry, -1, -1, default));
        hasNewParts = true;
    }

    public void Remove(ColliderTree.Entry entry)
    {
        parts.RemoveAll(part => part.Entry == entry);
        hasNewParts = true;
    }

    /// <summary>Takes over what code did to the body since the last step.</summary>
    public void Prepare()
    {
        Placement placement = Placement.Of(body.Transform);
        bool hasMoved = !placement.IsNear(lastPlacement);
        // Must come before the position is set, since Rebuild may shift the centre from which that
        // is reckoned.
        if (HasOtherShape(placement))
        {
            hasMoved = true;
            Rebuild();
        }

        if (hasMoved)
        {
            stepsAwake = StepsAwake;
            StirNeighbours(rigid);
            lastPlacement = placement;
            rigid.Position = placement.ToWorld(center);
            rigid.Orientation = placement.Rotation;
        }

        // Comes before the pushes, because SpinFrom needs the inertia that is set here.
        Adjust();
        if (body.IsPushed || body.Push != Vector3.Zero || body.Turn != Vector3.Zero)
        {
            stepsAwake = StepsAwake;
            // Starts from the body's velocity, not the rigid one's, so that what code set replaces
            // the simulated motion. Push and Turn are emptied below, or they would count again in
            // the next step.
            rigid.Velocity = body.Velocity + body.Push;
            rigid.AngularVelocity = Limit(body.Spin + SpinFrom(body.Turn));
            body.Push = Vector3.Zero;
            body.Turn = Vector3.Zero;
        }

        if (stepsAwake > 0)
        {
            stepsAwake--;
            rigid.SetActivationState(true);
        }

        start = rigid.Position;
        // With a thickness of 0.1 and steps of 0.02 seconds this begins above 5 units per second.
        // Without colliders the thickness is infinite and it stays off.
        rigid.EnableCcd = rigid.Velocity.Length() * Clock.PhysicsSeconds > thickness;
    }

    /// <summary>Moves the object to where the step has brought it.</summary>
    public void Finish()
    {
        if (!rigid.IsActive)
        {
            body.SetMotion(Vector3.Zero, Vector3.Zero);
            return;
        }

        Vector3 spin = rigid.AngularVelocity;
        if (spin.LengthSquared() > body.mostSpin * body.mostSpin)
        {
            spin = Limit(spin);
            rigid.AngularVelocity = spin;
        }

        StayOnFreeWays();
        body.SetMotion(rigid.Velocity, spin);
        Quaternion rotation = rigid.Orientation;
        // Undoes the shift by the centre. The placement is then noted, or the next Prepare would
        // take this move for one made by code and wake the body each time.
        body.Transform.SetPositionAndRotation(rigid.Position - Vector3.Transform(center, rotation), rotation);
        lastPlacement = Placement.Of(body.Transform);
    }

    /// <summary>
    /// Puts it back where it is frozen. The simulation must not know of that: two bodies that touch along a way which neither
    /// can go would be torn apart with endless force.
    /// </summary>
    private void StayOnFreeWays()
    {
        if ((body.freeze & Freeze.Position) == 0)
        {
            return;
        }

        Vector3 free = new(
            (body.freeze & Freeze.PositionX) == 0 ? 1 : 0,
            (body.freeze & Freeze.PositionY) == 0 ? 1 : 0,
            (body.freeze & Freeze.PositionZ) == 0 ? 1 : 0);
        // With X frozen the factors are (0, 1, 1): a body that went from X 2 to 2.3 is put back at
        // 2 and loses its speed along X alone.
        rigid.Velocity = (Vector3)rigid.Velocity * free;
        rigid.Position = start + ((Vector3)rigid.Position - start) * free;
    }

    public void End()
    {
        // Has to happen while the contacts still exist, so before the removal.
        StirNeighbours(rigid);
        world.Remove(rigid);
    }

    /// <summary>
    /// Also uses up the news: it clears hasNewParts and notes the versions, so a second call in the
    /// same step would find nothing.
    /// </summary>
    private bool HasOtherShape(Placement placement)
    {
        bool isOther = hasNewParts;
        hasNewParts = false;
        for (int i = 0; i < parts.Count; i++)
        {
            Collider collider = parts[i].Entry.Collider;
            if (parts[i].ShapeVersion == collider.ShapeVersion)
            {
                continue;
            }

            Placement place = placement.ToLocal(collider.Frame);
            // A tiny shift leaves the noted place as it was. Slow drift is thus measured from the
            // place last built with, and counts once it has added up.
            if (parts[i].FormVersion != collider.FormVersion || !place.IsNear(parts[i].Place, 1e-3f))
            {
                isOther = true;
                parts[i] = parts[i] with { Place = place };
            }

            parts[i] = parts[i] with { ShapeVersion = collider.ShapeVersion, FormVersion = collider.FormVersion };
        }

        return isOther;
    }

    private void Rebuild()
    {
        rigid.ClearShapes(MassInertiaUpdateMode.Preserve);
        center = Vector3.Zero;
        thickness = float.PositiveInfinity;
        float whole = 0;
        foreach (Part part in parts)
        {
            Solid form = part.Entry.Collider.Form;
            Vector3 size = form.Bounds.Size;
            // The mean weighted by volume: volumes 1 and 3 at X 0 and 4 put the centre at X 3.
            center += part.Place.ToWorld(form.Center) * form.Volume;
            whole += form.Volume;
            thickness = MathF.Min(thickness, MathF.Min(size.X, MathF.Min(size.Y, size.Z)) / 2);
        }

        center = whole > 0 ? center / whole : Vector3.Zero;
        foreach (Part part in parts)
        {
            Solid form = part.Entry.Collider.Form;
            Placement place = part.Place.ToWorld(form.Placement);
            rigid.AddShape(new SolidShape(part.Entry.Collider, form.At(place with { Position = place.Position - center })),
                MassInertiaUpdateMode.Preserve);
        }

        // The inertia depends on the shapes, so Adjust must set the mass again even if no setting
        // has changed.
        settings = null;
    }

    private void Adjust()
    {
        var wanted = new Settings(body.mass, body.drag, body.spinDrag, body.bounce, body.useGravity, body.freeze);
        if (wanted == settings)
        {
            return;
        }

        settings = wanted;
        rigid.SetMassInertia(MathF.Max(body.mass, 1e-3f));
        rigid.Damping = (Math.Clamp(body.drag * Clock.PhysicsSeconds, 0, 1), Math.Clamp(body.spinDrag * Clock.PhysicsSeconds, 0, 1));
        rigid.Restitution = Math.Clamp(body.bounce, 0, 1);
        rigid.AffectedByGravity = body.useGravity;
        // Only frozen turning is told to the simulation; StayOnFreeWays sees to positions. The
        // bits are cast as they are, so both enums must number the rotation axes alike.
        rigid.AllowedMotion = MotionAxes.All & ~(MotionAxes)(body.freeze & Freeze.Rotation);
        rigid.SetActivationState(true);
    }

    private Vector3 SpinFrom(Vector3 turn)
    {
        // The inverse inertia is held in the body's own axes, so the impulse is turned into them
        // and the resulting spin back into the world's.
        JVector local = JVector.ConjugatedTransform(turn, rigid.Orientation);
        return JVector.Transform(JVector.Transform(local, rigid.InverseInertia), rigid.Orientation);
    }

    private Vector3 Limit(Vector3 spin)
    {
        float speed = spin.Length();
        return speed > body.mostSpin ? spin * (body.mostSpin / speed) : spin;
    }

    private readonly record struct Part(ColliderTree.Entry Entry, int ShapeVersion, int FormVersion, Placement Place);

    private readonly record struct Settings(float Mass, float Drag, float SpinDrag, float Bounce, bool UseGravity, Freeze Freeze);
}
