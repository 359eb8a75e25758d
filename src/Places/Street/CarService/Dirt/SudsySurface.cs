using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>The suds on a car. They come where the brush is, and water washes them off.</summary>
internal sealed class SudsySurface : Component
{
    /// <summary>How far beside the brush suds come, as a share of the screen's height.</summary>
    private const float BrushWidth = 0.1f;

    /// <summary>Every so many suds let out a bubble.</summary>
    private const int SudsPerBubble = 5;

    /// <summary>How far from the camera a finger can reach a car.</summary>
    private const float FingerReach = 100;

    /// <summary>The part of the car on which they lie.</summary>
    [Required] public Mesh? mesh;
    [Required] public Specks? specks;
    [Required] public Car? car;
    public int particlePoolSize = 200;
    public Vector2 scaleRange = Vector2.One;
    public Gradient colorGradient = new(Color.White, Color.White);

    /// <summary>Soap bubbles that rise from the brush now and then.</summary>
    [Required] public ParticleSystem? bubbles;

    /// <summary>Where a dragged brush is on the car.</summary>
    public Collider[] brushDragAreaColliders = [];

    /// <summary>The brush glides over the plane through this point that its z axis is square to.</summary>
    [Required] public Transform? brushDragPlaneRef;

    /// <summary>The brush leans towards it.</summary>
    [Required] public Transform? brushOrientationRef;
    public float normalOffset = 0.1f;
    public float washAwaySpeedMultiplier = 1;

    /// <summary>Water reached it and found nothing left. Once for every time that there were suds.</summary>
    public PrivateEvents.ObjectEvent OnSurfaceWashedClean = new();

    /// <summary>For every new sud.</summary>
    public DesignerEvent OnSudParticleSpawn = new();
    public DesignerEvent OnSudParticleDestroy = new();

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private Shell shell = null!;
    private int pointer;
    private bool surfWashedEventFired;
    private float brushSumDist;
    private float accumulatedWashWater;

    public int MaxParticles => particlePoolSize;

    /// <summary>From 0 to 1.</summary>
    public float SudsLevel => (float)GetActiveParticlesCount() / particlePoolSize;

    public int GetActiveParticlesCount() => specks!.ActiveCount;

    /// <summary>Where a brush has to be for a finger at this point of the screen. False where there is no car under the finger.</summary>
    public bool EvaluateBrushDrag(Vector2 pointerPos, out Vector3 outPos, out Quaternion outRotation, float minDragHeight)
    {
        (outPos, outRotation) = (Vector3.Zero, Quaternion.Identity);
        Ray finger = mainCamera.ScreenRay(pointerPos);
        foreach (Collider area in brushDragAreaColliders)
        {
            if (area.Raycast(finger, out _, FingerReach))
            {
                Plane side = Planes.Through(brushDragPlaneRef!.Position, brushDragPlaneRef.Forward);
                outPos = Utils.GetPlaneAndRayIntersectionPoint(side, finger);
                outPos.Y = MathF.Max(outPos.Y, minDragHeight);
                Vector3 lean = (brushOrientationRef!.Position - outPos).Normalized();
                outRotation = Rotations.About(lean, 45) * Rotations.Look(lean);
                return true;
            }
        }

        return false;
    }

    /// <summary>Lays suds under the brush. The car feels the stroke too.</summary>
    public void HandleBrushDragUpdate(Vector3 brushDragVelocity, Vector3 brushHeadPos, int sudsPerMeterOfBrushStroke)
    {
        float travelPerSud = 1f / sudsPerMeterOfBrushStroke;
        brushSumDist += brushDragVelocity.Length() * Time.Delta;
        for (; brushSumDist > travelPerSud; brushSumDist -= travelPerSud)
        {
            SpawnNewSudParticle(mainCamera.WorldToScreen(brushHeadPos).XY());
        }

        car!.HandleBrushPhysicalDrag(brushDragVelocity, brushHeadPos);
    }

    public void HandleWaterSpray(Vector3 impactPoint, int amount)
    {
        for (accumulatedWashWater += washAwaySpeedMultiplier * amount; accumulatedWashWater >= 1; accumulatedWashWater--)
        {
            int nearest = specks!.FindNearest(impactPoint);
            if (nearest >= 0)
            {
                specks.Remove(nearest);
                OnSudParticleDestroy.Raise();
            }
            else if (!surfWashedEventFired)
            {
                surfWashedEventFired = true;
                OnSurfaceWashedClean.Raise(SceneObject);
            }
        }
    }

    protected override void OnWake()
    {
        shell = new Shell(mesh!);
        specks!.Make(particlePoolSize, mesh!.Bounds);
    }

    /// <summary>If the car is nowhere so near to that point of the screen, they come where it is nearest.</summary>
    private void SpawnNewSudParticle(Vector2 screenRefPos)
    {
        surfWashedEventFired = false;
        float reach = BrushWidth * Stage.Get<Screen>().Size.Y;
        float least = float.PositiveInfinity;
        (Vector3 place, Vector3 away) = (Vector3.Zero, Vector3.UnitY);
        for (int i = 0; i < particlePoolSize && least > reach * reach; i++)
        {
            Vector3 point = shell.RandomPoint(normalOffset, out Vector3 normal);
            float distance = Vector2.DistanceSquared(mainCamera.WorldToScreen(Transform.ToWorldPoint(point)).XY(), screenRefPos);
            if (distance < least)
            {
                (place, away, least) = (point, normal, distance);
            }
        }

        float size = Rng.Range(scaleRange.X, scaleRange.Y);
        specks!.Show(pointer, place, Rotations.Look(away), new Vector3(size), colorGradient.Evaluate(Rng.Value), grows: true);
        if (pointer % SudsPerBubble == 0)
        {
            bubbles!.Transform.Position = Transform.ToWorldPoint(place);
            bubbles.Emit(1);
        }

        pointer = (pointer + 1) % particlePoolSize;
        OnSudParticleSpawn.Raise();
    }
}
