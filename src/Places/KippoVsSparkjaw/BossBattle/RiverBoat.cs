/*
 * Builds the boat, its seats, its second camera and the KVS_BoatActivity that gets them all,
 * together with the points of the ride. The river runs along X with its middle at 0: the boat
 * starts at 31, docks at 3.3, and its way out leads over -8 to -31. Three components read or set
 * the boat's transform frame by frame: SwimsOnRiver rocks it, LumpUnderWay shows a bulge near the
 * ends, and GoesAlong moves the camera by the boat's distance from the dock.
 */
using Bravonauts.Cameras;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>Half a noodle that swims, with three seats, and the camera that goes along with it.</summary>
internal static class RiverBoat
{
    private const float DockPlace = 3.3f;

    /// <summary>In the middle of the pipes at both ends of the river.</summary>
    private const float EndOfRide = 31;

    private static readonly Model Hull = new("Noodle boat", make =>
    {
        const float half = 2;
        const float radius = 0.68f;
        // Side takes both shares from 0 to 1 and bends them into the lower half of a pipe.
        make.Sheet(at => Side(at.X, at.Y, radius), 12, 14, Macaroni.Copper, thickness: 0.07f);
        for (int i = 0; i < 7; i++)
        {
            // Half steps spread the seven ridges evenly, from 0.07 to 0.93, so that none falls on
            // the rim, where the rods lie.
            float share = (i + 0.5f) / 7;
            make.Tube([Side(0.02f, share, radius + 0.05f), Side(0.98f, share, radius + 0.05f)], 0.05f, Color.FromHex("F7A24E"), steps: 1);
        }

        foreach (float end in (float[])[0, 1])
        {
            make.Tube([.. Enumerable.Range(0, 13).Select(i => Side(end, i / 12f, radius + 0.03f))], 0.11f, Macaroni.Cream, steps: 1);
            make.Within(new Vector3((end - 0.5f) * 2 * half, 0.68f, 0), new Vector3(0, 90, 0),
                () => make.Cutout([.. Enumerable.Range(0, 13).Select(i => MathF.SinCos(MathF.PI * i / 12))
                    .Select(at => new Vector2(at.Cos, -at.Sin) * radius)], 0.1f, default, Macaroni.Copper, round: 0.03f));
        }

        foreach (float side in (float[])[-1, 1])
        {
            make.Rod(new Vector3(-half, 0.7f, side * (radius + 0.03f)), new Vector3(half, 0.7f, side * (radius + 0.03f)), 0.075f, Macaroni.Cream);
        }

        for (int i = -1; i <= 1; i++)
        {
            make.Block(new Vector3(0.72f, 0.14f, 1.14f), new Vector3(i * 1.12f, 0.42f, 0), Bright.Grape, round: 0.06f);
            // AddTo finds the seats by this name, so a change here must be made there too, or the
            // boat has no pegs.
            make.Spot("Seat", new Vector3(i * 1.12f, 0.56f, -0.06f));
        }

        make.Rod(new Vector3(-1.84f, 0.6f, 0), new Vector3(-1.84f, 2.15f, 0), 0.045f, Macaroni.Cream);
        make.Cutout([new(0, -0.22f), new(0.72f, -0.06f), new(0, 0.26f)], 0.05f, new Vector3(-1.8f, 1.86f, 0), Bright.Spark, round: 0.02f);

        static Vector3 Side(float along, float around, float radius)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.PI * around);
            // Around 0 and 1 give the two rims at height 0.7, and 0.5 gives the keel: with a
            // radius of 0.68 that is 0.7 - 0.68 = 0.02. Along 0 and 1 give the ends at -2 and 2.
            return new Vector3((along - 0.5f) * 2 * half, 0.7f - sine * radius, -cosine * radius);
        }
    });

    private static readonly Model Lump = new("Lump", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Ball(new Vector3(3.4f, 2.62f, 2.62f), default, Macaroni.Copper);

        // The pipe's ridges go on over it.
        for (int i = 0; i < BossBattleSet.RidgesOfTunnel; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.PI * (i + 0.5f) / BossBattleSet.RidgesOfTunnel);
            make.Tube([.. Enumerable.Range(0, 11).Select(step => MathF.SinCos(MathF.PI * (step + 0.5f) / 11))
                .Select(at => new Vector3(-at.Cos * 3.38f, cosine * at.Sin * 2.6f, -sine * at.Sin * 2.6f))], 0.22f,
                Macaroni.Ridge(Macaroni.Copper), steps: 1);
        }
    });

    public static KVS_BoatActivity AddTo(Scene scene, SparkjawPipePuzzleController battle)
    {
        SceneObject boat = Hull.AddTo(scene, At(EndOfRide));
        boat.AddTouchBox(new Vector3(0, 0.4f, 0), new Vector3(4.2f, 0.9f, 1.5f));
        boat.AnswerTouch("sfx_kvs_boat_horn", Particles.Notes, new Vector3(-1.84f, 2.2f, 0), swing: 2);
        boat.Add<SwimsOnRiver>();
        // A child of the boat, so it travels and rocks with it.
        SceneObject lump = Lump.Make(boat.Transform, new Vector3(0, 1.42f, 0.15f));
        // Shows from 20 away from the middle and is at full size from 25. Both ends of the ride
        // lie at 31, so the lump looks the same at either.
        boat.Add<LumpUnderWay>(it => (it.lump, it.from) = (lump, 20));

        SceneObject eye = scene.Create("Camera of the boat");
        // Switched off before it gets its camera, so that it does not compete with the main one;
        // whoever switches it on gets the right view at once through GoesAlong.OnEnable.
        eye.SetActive(false);
        eye.Add<Camera>();
        eye.Add<GoesAlong>(it => (it.boat, it.dock) = (boat.Transform, DockPlace));

        return scene.Create("Boat trips").Add<KVS_BoatActivity>(it =>
        {
            (it.sparkjawPipePuzzleController, it.boat, it.boatCamera) = (battle, boat.Transform, eye);
            it.boatSnapPegs = [.. boat.Transform.Children.Where(static part => part.SceneObject.Name == "Seat").Select(AddSeat)];
            // Unlike the filter of the power plant this one lets sitting heroes pass, so one who
            // has taken a seat still counts.
            it.actorFilterObject = scene.Carrier<TraitBasedActorFilter>(who =>
                (who.mustHaveAll, who.cannotHaveAny) = ([Traits.Hero], [Traits.Dragged, Traits.InAir, Traits.Falling]));
            (it.spawnPoint, it.dockPoint, it.teleportToPoint) = (scene.Point(At(EndOfRide)), scene.Point(At(DockPlace)), scene.Point(At(EndOfRide)));
            it.offScreenPath = [scene.Point(At(-8)), scene.Point(At(-EndOfRide))];
            // One place on the quay for each of the three seats, spread about the dock at 3.3.
            it.landingPoints = [.. ((float[])[1.3f, 2.9f, 4.5f]).Select(x => scene.Point(new Vector3(x, 0, -1.7f)))];
            it.movementLoopSoundGroup = "sfx_kvs_boat_loop";
        });
    }

    private static MonoSnapPeg AddSeat(Transform spot)
    {
        spot.LocalEulerAngles = new Vector3(0, 180, 0);
        MonoSnapPeg seat = PlaySetHandling.AddPeg(spot, Traits.Sitting);

        // One hops right onto it: before it is water. The boat lets its passengers sit.
        (seat.overrideApproachPos, seat.peggedTrait) = (null, null);
        return seat;
    }

    private static Vector3 At(float x) => new(x, BossBattleSet.WaterHeight - 0.3f, BossBattleSet.Fairway);
}

/// <summary>Rocks on the waves.</summary>
internal sealed class SwimsOnRiver : Component
{
    /// <summary>
    /// Degrees to either side.
    /// </summary>
    private const float Pitch = 1.6f;

    /// <summary>
    /// The two angles swing at different rates, about 3.7 and 5.7 seconds a round, so the rocking
    /// does not look like one repeated move. All three angles are overwritten each frame, hence a
    /// heading set on the boat elsewhere would be lost.
    /// </summary>
    protected override void OnUpdate() =>
        Transform.LocalEulerAngles = new Vector3(MathF.Sin(Time.Now * 1.7f) * Pitch, 0, MathF.Sin(Time.Now * 1.1f) * Pitch);
}

/// <summary>One sees from outside how the boat passes through a pipe.</summary>
internal sealed class LumpUnderWay : Component
{
    /// <summary>So large it is still hidden by the pipe.</summary>
    private const float Smallest = 0.75f;
    private const float WayToGrow = 5;

    [Required] public SceneObject? lump;

    /// <summary>So far from the middle of the river there is room for it in a pipe.</summary>
    public float from;

    protected override void OnUpdate()
    {
        // Uses the distance from the middle, so both ends of the river behave alike. With from at
        // 20, a boat at 22.5 or -22.5 gives 0.5 and a scale of 0.875; at 20 or nearer the share is
        // 0 and the lump is hidden.
        float share = Math.Clamp((MathF.Abs(Transform.Position.X) - from) / WayToGrow, 0, 1);
        lump!.SetActive(share > 0);
        lump.Transform.LocalScale = new Vector3(float.Lerp(Smallest, 1, share));
    }
}

/// <summary>
/// Sees as the scene's own camera does, and is as far from it as the boat from its dock: so nothing jumps when a ride begins or ends.
/// </summary>
internal sealed class GoesAlong : Component
{
    [Required] public Transform? boat;
    public float dock;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>
    /// Without this the first picture after switching on could come from where the camera stood
    /// during the last ride.
    /// </summary>
    protected override void OnEnable() => Follow();

    /// <summary>
    /// Late, so that the boat and the main camera have made their moves of this frame and the
    /// picture does not lag behind.
    /// </summary>
    protected override void OnLateUpdate() => Follow();

    private void Follow()
    {
        Transform usual = mainCamera.Transform;
        // Shifts along X alone. At the dock the shift is 0 and both cameras agree; with the boat
        // at 31 it is 27.7.
        Transform.SetPositionAndRotation(usual.Position + (boat!.Position.X - dock) * Vector3.UnitX, usual.Rotation);
        Get<Camera>()!.fieldOfView = mainCamera.fieldOfView;
    }
}
