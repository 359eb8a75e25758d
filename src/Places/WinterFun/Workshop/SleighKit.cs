/*
 * Builds the whole sleigh in code and connects it to the workshop. AddTo makes the body first,
 * then the team and the harness, because the Sleigh component needs references to all of them. It
 * then fills the workshop's reindeer, sleigh and loading area fields, and only at the end adds the
 * finished tree to the scene. The private helpers each build one part under a given parent, and
 * TapsSleigh passes a touch on the sleigh to the workshop.
 */
using Bravonauts.Content;
using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

/// <summary>The sleigh, its team, and the places for presents on it.</summary>
internal static class SleighKit
{
    /// <summary>
    /// Sleigh reads the harness's local height when it wakes and aims it at a point that high above
    /// the team, so this number also decides how the harness tilts.
    /// </summary>
    private const float CollarHeight = 0.75f;

    public static Sleigh AddTo(Scene scene, SantasWorkshopActivityController workshop)
    {
        SceneObject made = WorkshopLook.Sleigh.Make(null, WorkshopPlan.Sleigh, turn: 90);
        made.Layer = Layers.Named("Actors");
        Animator body = made.Add<Animator>(it => it.controller = WorkshopMoves.Sleigh);
        made.Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(0, 0.6f, -0.4f), new Vector3(1.2f, 1.2f, 3.6f)));
        made.Add<TapsSleigh>(it => it.workshop = workshop);
        // The team starts at the same distance ahead that Sleigh later keeps along the way, so it
        // doesn't jump on a straight one.
        Transform team = new SceneObject("Team", made.Transform, new Vector3(0, 0, Sleigh.TeamAhead)).Transform;
        // The two stand 1.4 apart, on either side of the team's own point. Only the first doll is
        // kept, since its head gets the nose.
        Animator lead = AddDeer(team, new Vector3(0, 0, 0.55f), out Doll doll);
        Animator second = AddDeer(team, new Vector3(0, 0, -0.85f), out _);
        workshop.reindeer = lead.Transform.Parent!.SceneObject.Add<Reindeer>(it => (it.animator, it.noseBulb) = (lead, AddNose(doll)));
        SceneObject harness = WorkshopLook.Harness.Make(made.Transform, new Vector3(0, CollarHeight, 0.9f));
        // Sleigh uses the seat, the team and the harness in OnWake without checking them, so they
        // have to be filled in here.
        Sleigh sleigh = made.Add<Sleigh>(it =>
        {
            it.sitPeg = AddSeat(made);
            (it.sleighBodyAnimator, it.deerTransform, it.harnessTransform) = (body, team, harness.Transform);
            it.deerAnimators = [lead, second];
            it.loopAudioSource = made.Add<AudioSource>(source =>
            {
                source.clip = GameSounds.ClipIn("Places/WinterFun", "jingle_loop");
                source.placed = true;
                source.loop = true;
                // The bells begin silent; Sleigh starts the clip and raises the volume when it is
                // asked for them.
                source.Volume = 0;
            });
            it.confettiParticles = AddParticles(made, "Confetti", static flakes =>
            {
                Particles.MakeConfetti(flakes);
                flakes.towards = Vector3.UnitY;
                flakes.spread = (0, 40);
                flakes.speed = (4, 8);
                flakes.radius = (0.2f, 0.9f);
            });
            // Only the look is set here. The rates come from DoSparkles and StopSparkles.
            it.sparklesParticles = AddParticles(made, "Sparkles", static sparks =>
            {
                (sparks.SharedMaterial, sparks.addsLight) = (EffectPictures.Twinkle, true);
                sparks.spread = (0, 180);
                sparks.radius = (0.3f, 1.1f);
                sparks.speed = (0.1f, 0.5f);
                sparks.gravity = 0.06f;
                (sparks.lifetime, sparks.size, sparks.spin) = ((0.9f, 1.9f), (0.12f, 0.34f), (-90, 90));
                sparks.startColors = new Gradient(Color.White, WinterFunLook.Gold);
                sparks.sizeOverLife = Curve.Through((0, 0), (0.15f, 1), (1, 0));
            });
        });
        workshop.sleigh = sleigh;
        workshop.sleighLoadingArea = AddLoad(made, body);
        // Comes last, so that the tree enters the scene with its parts in place and the workshop's
        // fields already filled.
        scene.Add(made);
        return sleigh;
    }

    private static SnapPeg AddSeat(SceneObject made) =>
        new SceneObject("Seat peg", made.Find("Seat")!.Transform).Add<SnapPeg>();

    /// <summary>Two places, and one on top of each.</summary>
    private static SleighLoadingArea AddLoad(SceneObject made, Animator body)
    {
        Transform bed = made.Find("Body")!.Transform;
        List<SnapPeg> pegs = [];
        // The list becomes low, top, low, top. Each top peg is a child of its low one, and
        // SleighLoadingArea finds what lies below a peg by that parent alone, so keep this
        // nesting.
        foreach (string spot in (ReadOnlySpan<string>)["Load 1", "Load 2"])
        {
            SnapPeg low = AddPeg(made.Find(spot)!.Transform, default);
            low.Transform.LocalEulerAngles = new Vector3(0, 90, 0);
            pegs.Add(low);
            // The gap of 0.03 over a present of this height is well within the 0.15 that
            // SleighLoadingArea feels downwards for support.
            pegs.Add(AddPeg(low.Transform, new Vector3(0, WorkshopLook.PresentHeight + 0.03f, 0)));
        }

        var area = new SceneObject("Loading area", bed, new Vector3(0, 0, -1.27f));
        return area.Add<SleighLoadingArea>(it =>
        {
            (it.snapPegs, it.sleighBodyAnimator, it.physicalLayerMask) = ([.. pegs], body, Layers.Mask("Actors"));
            // Kept out of snapPegs, so the search for a free place never offers it and it isn't
            // counted as load.
            it.backupPeg = AddPeg(area.Transform, new Vector3(0, 2.4f, 0));
            it.bounceOffRefs = [.. new[] { -0.35f, 0.35f }
                .Select(z => new SceneObject("Bounces off", area.Transform, new Vector3(0.35f, 2.2f, z)).Transform)];
        });
    }

    private static SnapPeg AddPeg(Transform parent, Vector3 place) =>
        new SceneObject("Load peg", parent, place).Add<SnapPeg>(peg => peg.SnappingDistance = 0.12f);

    /// <summary>
    /// Hands out the doll besides its animator, because AddNose needs the head bone.
    /// </summary>
    private static Animator AddDeer(Transform team, Vector3 place, out Doll doll)
    {
        var deer = new SceneObject("Reindeer", team, place) { Layer = Layers.Named("Actors") };
        doll = Doll.Add(Animals.Reindeer with { Size = 1 }, deer);
        deer.Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(0, 0.65f, 0.1f), new Vector3(0.6f, 1.3f, 1.3f)));
        deer.Add<HeardWhenTouched>();
        Animator animator = doll.Animator;
        deer.Add<InputHandler>(it =>
        {
            (it.canDragTransform, it.dynamicDragOffsetAndRotation) = (true, true);
            (it.dragPlanePoint, it.dragRotation) = (new Vector3(0, 0, PlaySetServices.DragPlane), new Vector3(0, 120, 0));
        });
        deer.Add<InTeam>(it => it.animator = animator);
        deer.Add<LooksToChild>(it => it.animator = animator);
        return animator;
    }

    private static ChristmasBulb AddNose(Doll doll)
    {
        // Hung on the head bone, so the nose and its halo follow the head when it is animated.
        SceneObject nose = WorkshopLook.RedNose.Make(doll.Bones[Skeleton.Head], new Vector3(0, 0.17f, 0.29f));
        Halo halo = new SceneObject("Halo", nose.Transform).Add<Halo>(it => it.size = 0.9f);
        return nose.Add<ChristmasBulb>(it =>
            (it.bulbRenderer, it.haloRenderer, it.mainColor) = (nose.GetInChildren<MeshRenderer>(), halo, Color.FromHex("FF5048")));
    }

    private static ParticleSystem AddParticles(SceneObject made, string name, Action<ParticleSystem> author) =>
        new SceneObject(name, made.Transform, new Vector3(0, 0.9f, -0.6f)).Add<ParticleSystem>(it =>
        {
            // The author goes first, so the settings below win over whatever it chose. Nothing is
            // emitted until Sleigh switches the system on.
            author(it);
            it.loops = true;
            it.emits = false;
            it.ratePerSecond = 0;
            it.bursts = [];
        });
}

/// <summary>A finger on the sleigh calls everybody to work.</summary>
internal sealed class TapsSleigh : Component, IPointerDownHandler
{
    [Required] public SantasWorkshopActivityController? workshop;

    /// <summary>
    /// Answers the press itself, without waiting for the finger to lift.
    /// </summary>
    public void OnPointerDown(PointerData data)
    {
        workshop!.HandleSleighTap();
        Transform.Spring(new Vector3(0.02f, -0.1f, 0.02f));
    }
}
