namespace Bravonauts.Places.Street;

/// <summary>Lays suds on cars and rubs their dirt off. Over a car it clings to its side, wherever the finger goes. It lives in a bucket.</summary>
internal sealed class Brush : ServiceTool
{
    private const float SecondsToTurn = 0.1f;

    /// <summary>Who turns round in a quicker stroke makes it squeak.</summary>
    private const float QuickStroke = 4;
    private const string Squeak = "sfx_Zbv_squeaky_wipe_01";

    /// <summary>Of the cars that can be brushed.</summary>
    public List<SudsySurface> sudsySurfaces = [];

    /// <summary>For each unit that it goes.</summary>
    public int sudsSpawnRate = 10;

    /// <summary>The middle of its bristles.</summary>
    [Required] public Transform? headTransformRef;
    [Required] public Bucket? bucket;

    private Quaternion overrideRotation = Quaternion.Identity;
    private float rotVelocity;
    private Vector3 lastSqueekDragVelocity = -Vector3.UnitZ;

    public void AddSudsySurface(SudsySurface surface)
    {
        if (!sudsySurfaces.Contains(surface))
        {
            sudsySurfaces.Add(surface);
        }
    }

    public void RemoveSudsySurface(SudsySurface surface) => sudsySurfaces.Remove(surface);

    protected override void Fetch()
    {
        bucket!.Punch();
        CarServiceActivityController.Instance?.BrushTapped();
    }

    protected override void HandleDragUpdate(PointerData finger)
    {
        if (!IsInAir || !Scrub(finger.Position))
        {
            (overrideRotation, rotVelocity) = (Transform.Rotation, 0);
        }
    }

    // The bucket is heard instead.
    protected override void HandleAttached(SnapPeg peg) { }

    protected override void HandleRemoved(SnapPeg peg) { }

    /// <returns>False if no car is under the finger.</returns>
    private bool Scrub(Vector2 finger)
    {
        foreach (SudsySurface surface in sudsySurfaces)
        {
            if (surface.EvaluateBrushDrag(finger, out Vector3 place, out Quaternion turn, Agent.MinDragHeight))
            {
                overrideRotation = SmoothDamp.Rotation(overrideRotation, turn, ref rotVelocity, SecondsToTurn);
                Transform.SetPositionAndRotation(place - Vector3.Transform(headTransformRef!.LocalPosition, overrideRotation), overrideRotation);
                surface.HandleBrushDragUpdate(Agent.DragVelocity, headTransformRef.Position, sudsSpawnRate);
                SqueakIfTurned();
                return true;
            }
        }

        return false;
    }

    private void SqueakIfTurned()
    {
        Vector3 velocity = Agent.DragVelocity;
        if (velocity.LengthSquared() > QuickStroke * QuickStroke && Vector3.Dot(velocity, lastSqueekDragVelocity) < 0)
        {
            lastSqueekDragVelocity = velocity;
            Stage.Get<SoundSystem>().FindGroup(Squeak)?.Stop(0.1f);
            Transform.PlaySound(Squeak);
        }
    }
}
