namespace Bravonauts.Places.WinterFun;

/// <summary>Leaves prints of the left and the right foot where somebody walks on the snow. They snow in again.</summary>
internal sealed class FootPrintsParticlesController : Component
{
    private const float FeetApart = 0.2f;
    private const float Stride = 0.42f;
    private const float MostTurnedOut = 20;

    /// <summary>Whoever is higher above the snow touches none.</summary>
    private const float Reach = 0.2f;

    /// <summary>Lies on the snow, a unit long, with the toes ahead.</summary>
    private static readonly Mesh Print = new MeshBuilder()
        .Add(Shapes.Flat(Outlines.Ellipse(0.32f, 0.5f, 12)), Matrix4x4.CreateRotationX(MathF.PI / 2)).Build("Footprint");

    public float floorLevel;

    /// <summary>Comes along with the walker; what it leaves stays behind.</summary>
    [Required] public ParticleSystem? ps;

    private Vector3 lastStep;
    private bool isLeftNext;

    public static void AddTo(SceneObject walker)
    {
        ParticleSystem prints = new SceneObject("Footprints", walker.Transform).Add<ParticleSystem>(static it =>
        {
            it.solid = Print;
            it.SharedMaterial = Finishes.Of(Finish.Dull);
            it.staysUpright = true;
            it.playsOnEnable = false;
            it.speed = 0;
            it.size = 0.36f;
            it.lifetime = 14;
            it.maximum = 36;
            it.startColors = new Gradient(Color.FromHex("C9A6D8"), Color.FromHex("DDBBDC"));
            it.sizeOverLife = Curve.Through((0, 1), (0.7f, 0.9f), (1, 0));
        });
        walker.Add<FootPrintsParticlesController>(it => it.ps = prints);
    }

    public void MakeFootPrintLeft() => MakeFootPrint(-1);

    public void MakeFootPrintRight() => MakeFootPrint(1);

    protected override void OnStart() => lastStep = Transform.Position;

    /// <summary>The feet go as far as the body does, whatever the legs play.</summary>
    protected override void OnLateUpdate()
    {
        if (Vector3.DistanceSquared(Transform.Position, lastStep) < Stride * Stride)
        {
            return;
        }

        lastStep = Transform.Position;
        isLeftNext = !isLeftNext;
        if (isLeftNext)
        {
            MakeFootPrintLeft();
        }
        else
        {
            MakeFootPrintRight();
        }
    }

    private void MakeFootPrint(int side)
    {
        // One step in four leaves none.
        if (Rng.Range(0, 4) == 0 || ps!.Transform.Position.Y > floorLevel + Reach)
        {
            return;
        }

        ps.Transform.LocalPosition = new Vector3(side * FeetApart, 0.02f, 0);
        Vector3 ahead = Transform.Forward;
        ps.rotation = float.RadiansToDegrees(MathF.Atan2(ahead.X, ahead.Z)) + side * Rng.Range(0, MostTurnedOut);
        ps.Emit(1);
    }
}
