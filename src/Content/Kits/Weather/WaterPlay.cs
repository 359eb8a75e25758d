/*
 * Turns touches, actors and seats into pushes on a ProceduralWater, and gives that water a top.
 * WaterPlay subscribes once in OnStart, and AddTo ends the subscriptions with the component. A tap
 * stores lastRipple, from which Ripple measures the drag that follows. WaterTop works apart from
 * it and copies the water's front line into its own mesh, so the water's Columns and Mesh must be
 * ready when it starts.
 */
using System.Numerics;
using Bravonauts.Areas;
using Bravonauts.Casting;
using Bravonauts.Weather;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>Lets fingers play with water, and answers whoever gets into it or out of it with a splash.</summary>
public sealed class WaterPlay : Component
{
    private const float TapPush = 9;
    private const float BodyPush = 14;
    private const float RipplePush = 5;

    /// <summary>How far a finger moves from one ripple to the next.</summary>
    private const float RippleStep = 0.3f;

    [Required] public ProceduralWater? water;

    /// <summary>Feels the fingers.</summary>
    [Required] public SceneObject? touch;
    public List<MonoSnapPeg> seats = [];

    /// <summary>Whoever comes into it makes waves.</summary>
    public MonoArea? surface;

    /// <summary>Spawned on the surface.</summary>
    [Required] public SceneObject? splash;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private Vector3 lastRipple;

    protected override void OnStart()
    {
        ITouchInputComponent finger = touch!.Get<ITouchInputComponent>()!;
        finger.OnPointerDown.Subscribe(data =>
        {
            lastRipple = PlaceOf(data);
            SplashAt(lastRipple, TapPush, "sfx_Zbv_splash");
        }).AddTo(this);
        finger.OnDragUpdate.Subscribe(data => Ripple(PlaceOf(data))).AddTo(this);
        surface?.ActorEntrances().Subscribe(actor => water!.Splash(actor.Place(), new Vector2(0, -BodyPush))).AddTo(this);
        foreach (MonoSnapPeg seat in seats)
        {
            // A seat's first value makes no splash; each later one does, whatever it holds.
            seat.PeggedActors.Skip(1).Subscribe(_ => SplashAt(seat.Transform.Position, BodyPush, "sfx_splash_big")).AddTo(this);
        }
    }

    private void SplashAt(Vector3 place, float push, string sound)
    {
        water!.Splash(place, new Vector2(0, -push));
        // The height is asked for after the push, and replaces the Y of the given place.
        splash!.Spawn(place with { Y = water.HeightAt(place.X) }, Quaternion.Identity);
        Transform.PlaySound(sound);
    }

    /// <summary>
    /// Only the way along X counts, so a finger moving straight up makes no ripple. After a tap at
    /// X 1.0, 1.2 is too near; 1.4 makes a ripple, and the next is measured from there.
    /// </summary>
    private void Ripple(Vector3 place)
    {
        if (MathF.Abs(place.X - lastRipple.X) > RippleStep)
        {
            lastRipple = place;
            water!.Splash(place, new Vector2(0, RipplePush));
            Transform.PlaySound("sfx_drip");
        }
    }

    /// <summary>
    /// Follows the sight ray to the plane at the water's Z: from Z -10, with a Direction.Z of 0.5,
    /// it goes 20 times Direction to reach water at 0. The ray must not run parallel to that plane.
    /// </summary>
    private Vector3 PlaceOf(PointerData data)
    {
        Ray sight = mainCamera.ScreenRay(data.Position);
        float depth = water!.Transform.Position.Z;
        return sight.Origin + sight.Direction * ((depth - sight.Origin.Z) / sight.Direction.Z);
    }
}

/// <summary>The water's surface from its front to its back, with the waves of the front.</summary>
public sealed class WaterTop : Component
{
    [Required] public ProceduralWater? water;
    public float depth = 1;

    private readonly Mesh mesh = new("Water top") { IsDynamic = true };

    protected override void OnStart()
    {
        int columns = water!.Columns;
        mesh.Positions = new Vector3[columns * 2];
        mesh.Normals = [.. Enumerable.Repeat(Vector3.UnitY, columns * 2)];
        // The front's corners are numbered first, then the back's. With 3 columns, the first gap
        // gives 0, 3, 1 and 1, 3, 4.
        mesh.Triangles = [.. Enumerable.Range(0, columns - 1).SelectMany(i => (int[])[i, i + columns, i + 1, i + 1, i + columns, i + columns + 1])];
        Get<MeshRenderer>()!.mesh = mesh;
        Follow();
    }

    protected override void OnLateUpdate()
    {
        if (water!.isVisible)
        {
            Follow();
        }
    }

    private void Follow()
    {
        Vector3[] front = water!.Mesh.Positions;
        int columns = water.Columns;
        for (int i = 0; i < columns; i++)
        {
            mesh.Positions[i] = front[i];
            // The depth is the back's own Z, not a distance from the front.
            mesh.Positions[i + columns] = front[i] with { Z = depth };
        }

        mesh.MarkChanged();
    }
}
