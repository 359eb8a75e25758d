using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Cameras;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Tests.Behaviours;

public sealed class LineTests : BehaviourTest
{
    /// <summary>
    /// Serves as the trait of the swing and also as the raised hand of the jump.
    /// </summary>
    private readonly Trait swinging = new() { Name = "Swinging" };
    private readonly BehaviourEmission arrived = new() { Name = "arrived" };
    private readonly SoundId shot = new() { Name = "shot" };

    /// <summary>
    /// The expected hand must match a handAnchor in GiveSwing letter for letter, including the
    /// different capitals of "lefthand" and "rightHand".
    /// </summary>
    [Theory]
    [InlineData(UseHandPolicy.Left, "lefthand", true)]
    [InlineData(UseHandPolicy.Right, "rightHand", false)]
    public void It_slings_a_line_swings_there_and_ends_upright_with_its_face_to_the_child(UseHandPolicy policy, string hand, bool isManual)
    {
        MonoActor kippo = AddHero(out Lines lines);
        CameraShaker shaker = New<CameraShaker>();
        // Bound before GiveSwing adds the behaviour, so that the container already knows the
        // shaker by then.
        PlaySet.Container.Bind<ICameraShaker>(shaker);
        ISwingToBehaviour swing = GiveSwing(kippo);
        var goal = new Vector3(10, 1, 4);
        List<BehaviourEmission> answers = [];
        swing.Activate(new Swing(goal, new Vector3(8, 6, 0), policy, isManual)).Subscribe(answers.Add);

        Stage.Run(0.4f);
        // The hand is chosen at this point, but no sound may have been heard yet.
        Assert.Equal((hand, 0), (lines.Hand, Heard(kippo).Count));
        Stage.Run(0.4f);
        // The camera is shaken for a manual swing and stays still for the other.
        Assert.Equal((true, isManual), (kippo.Has(swinging), shaker.Transform.LocalPosition != Vector3.Zero));
        Assert.Single(PlaySet.FindAll<TrailRenderer>());
        // Brings the time to 3 s, enough for the way to the goal and for letting go of the line.
        Stage.Run(2.2f);
        Assert.Equal([arrived], answers);
        Assert.True(Vector3.Distance(goal, kippo.Transform.Position) < 0.01f);
        // Level forward and up pointing straight up mean upright; the next check wants the face
        // turned towards negative Z.
        Assert.Equal((0, 1), (MathF.Round(kippo.Transform.Forward.Y, 3), MathF.Round(kippo.Transform.Up.Y, 3)));
        Assert.True(kippo.Transform.Forward.Z < -0.9f);
        Assert.Equal((false, false), (kippo.Has(swinging), lines.IsOut));
        Assert.Empty(PlaySet.FindAll<TrailRenderer>());
    }

    /// <summary>
    /// The same wish at (8, 6) ends above the picture without a wall and on the wall with one. The
    /// near wish at (0.5, 6) is taken as it is.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 6, 0, "wanted")]
    [InlineData(8, 6, 0, "above the picture")]
    [InlineData(8, 6, 3, "wall")]
    public void A_line_sticks_where_the_child_wants_it_or_to_scenery_or_out_of_sight(float x, float y, float wallDepth, string expected)
    {
        if (wallDepth > 0)
        {
            // The box is 1 deep and its centre lies half a unit behind wallDepth, so its front is
            // exactly at wallDepth: for 3 it reaches from 3 to 4.
            PlaySet.Create("Wall").Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(0, 8, wallDepth + 0.5f), new Vector3(40, 16, 1)));
        }

        MonoActor kippo = AddHero(out Lines lines);
        var wanted = new Vector3(x, y, 0);
        // The stage isn't run afterwards, so the target has to be settled by the time Activate and
        // Subscribe return.
        GiveSwing(kippo).Activate(new Swing(new Vector3(9, 0, 0), wanted, UseHandPolicy.Either, true)).Subscribe();
        // The exact wish is tried first, then the height in the picture, then the wall with a
        // tolerance of 0.2. "nowhere" matches no case and so makes the test fail with a readable
        // word.
        string found = lines.Target == wanted ? "wanted" : Camera.WorldToViewport(lines.Target).Y > 1.4f
            ? "above the picture" : MathF.Abs(lines.Target.Z - wallDepth) < 0.2f ? "wall" : "nowhere";
        Assert.Equal(expected, found);
    }

    [Fact]
    public void A_stopped_swing_lets_go_of_everything()
    {
        MonoActor kippo = AddHero(out Lines lines);
        ISwingToBehaviour swing = GiveSwing(kippo);
        // The goal is 30 away, so the swing is still under way when it is stopped after 1 s.
        swing.Activate(new Swing(new Vector3(30, 1, 0), new Vector3(8, 6, 0), UseHandPolicy.Either, false))
            .Subscribe(_ => Assert.Fail("It was stopped."));
        Stage.Run(1);
        swing.Stop();
        // Taken right after Stop. Being equal half a second later means that he neither swings on
        // nor falls.
        Vector3 place = kippo.Transform.Position;
        Stage.Run(0.5f);
        Assert.Equal((false, false, place), (kippo.Has(swinging), lines.IsOut, kippo.Transform.Position));
        Assert.Empty(PlaySet.FindAll<TrailRenderer>());
    }

    [Fact]
    public void Lines_leave_marks_but_not_without_end()
    {
        ISwingToBehaviour swing = GiveSwing(AddHero(out _));
        // The goals alternate between X = 5 and X = 0, and each swing gets 2 s.
        for (int x = 1; x <= 20; x++)
        {
            swing.Activate(new Swing(new Vector3(x % 2 * 5, 1, 0), new Vector3(0, 6, 0), UseHandPolicy.Either, false)).Subscribe();
            Stage.Run(2);
        }

        // Twenty swings may leave 5 to 15 marks, so old ones have to go. Comparing the start of
        // the name also finds copies with something added to it.
        Assert.InRange(PlaySet.FindAll<Transform>().Count(mark => mark.SceneObject.Name.StartsWith("Decal", StringComparison.Ordinal)), 5, 15);
    }

    [Fact]
    public void Who_swings_on_at_once_holds_the_next_line()
    {
        MonoActor kippo = AddHero(out Lines lines);
        ISwingToBehaviour swing = GiveSwing(kippo);
        bool isFurther = false;
        // The second swing starts inside the first one's answer. If the first tidied up after
        // answering, it would pull in the line of the second.
        To(10).Take(1).SelectMany(_ =>
        {
            isFurther = true;
            return To(20);
        }).Subscribe();
        // Ends with the frame in which the first swing answers; the limit of 600 keeps a missing
        // answer from looping forever.
        for (int frame = 0; frame < 600 && !isFurther; frame++)
        {
            Stage.Step();
        }

        // Only 0.1 s into the second swing its line must be out; a late release by the first would
        // show here.
        Stage.Run(0.1f);
        Assert.True(lines.IsOut);
        Stage.Run(4);
        Assert.False(lines.IsOut);

        Observable<BehaviourEmission> To(float x) =>
            swing.Activate(new Swing(new Vector3(x, 1, 0), new Vector3(x, 6, 0), UseHandPolicy.Either, false));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_jump_on_a_line_answers_whether_it_got_there(bool isStopped)
    {
        MonoActor kippo = AddHero(out Lines lines);
        IMoveToBehaviour jump = Give<IMoveToBehaviour>(kippo, new WebAssistedJumpToSo { holdHandUpTrait = swinging });
        List<bool> answers = [];
        jump.Activate(new Vector3(4, 2, 0)).Subscribe(answers.Add);
        // Read before any step: raising the hand and shooting belong to the activation itself.
        Assert.Equal((true, "rightHand"), (kippo.Has(swinging), lines.Hand));
        Stage.Run(0.4f);
        if (isStopped)
        {
            jump.Stop();
        }

        Stage.Run(0.8f);
        // Unlike a stopped swing, which stays silent, a stopped jump answers false.
        Assert.Equal([!isStopped], answers);
        Assert.Equal((!isStopped, false, false),
            (Vector3.Distance(kippo.Transform.Position, new Vector3(4, 2, 0)) < 0.01f, kippo.Has(swinging), lines.IsOut));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_shrunken_leap_ends_in_full_size(bool isStopped)
    {
        MonoActor kippo = AddHero(out _);
        var leap = Give<ITargetedEphemeralBehaviour<Vector3, BehaviourEmission>>(kippo, new TargetedEphemeralShrinkLeapBehaviourSo
        {
            endedEmission = arrived,
            takeOffAnimData = new() { animTrigger = Act, normalizedTime = 0.3f },
            inAirAnimData = new() { animTrigger = Act, normalizedTime = 0.1f },
            shrinkSoundGroup = "pip",
            regrowSoundGroup = "pop",
            shoutSoundId = shot,
        });
        List<BehaviourEmission> answers = [];
        leap.Activate(new Vector3(6, 0, 2)).Subscribe(answers.Add);
        Stage.Run(0.7f);
        // At 0.7 s he is in the air at 0.3 of his size, and the sound of growing back hasn't come.
        Assert.Equal((0.3f, "pip"), (MathF.Round(kippo.Transform.LocalScale.X, 2), string.Join(' ', Heard(kippo))));
        if (isStopped)
        {
            leap.Stop();
        }

        Stage.Run(1);
        // Holds for both cases: stopping in the air must give back the full size too.
        Assert.Equal(Vector3.One, kippo.Transform.LocalScale);
        Assert.Equal(isStopped ? [] : [arrived], answers);
        // A stopped leap leaves out both the regrow sound and the shout; a finished one plays them
        // in this order.
        Assert.Equal(isStopped ? "pip" : "pip pop shot", string.Join(' ', Heard(kippo)));
        Assert.Equal(!isStopped, Vector3.Distance(kippo.Transform.Position, new Vector3(6, 0, 2)) < 0.01f);
    }

    /// <summary>
    /// Lines goes on while the performer is built, and one step follows before a behaviour is given
    /// to it.
    /// </summary>
    private MonoActor AddHero(out Lines lines)
    {
        MonoActor hero = AddPerformer("Kippo", Vector3.Zero, performer => performer.Add<Lines>());
        lines = hero.Get<Lines>()!;
        Stage.Step();
        return hero;
    }

    /// <summary>
    /// Offers one trigger for each hand, from which the policy of the target picks. The trail
    /// object made here isn't counted by PlaySet.FindAll, which is why the tests can expect no
    /// trails after a swing.
    /// </summary>
    private ISwingToBehaviour GiveSwing(IActor actor)
    {
        var trails = new SceneObject("Trails");
        trails.Add<TrailRenderer>();
        return Give<ISwingToBehaviour>(actor, new TargetedEphemeralWebSwingBehaviourSo
        {
            shootWebAnimTriggers = [new() { animTrigger = Act, normalizedTime = 0.5f, handAnchor = "rightHand" },
                new() { animTrigger = Act, normalizedTime = 0.5f, handAnchor = "lefthand" }],
            backflipTrigger = Act,
            endedEmission = arrived,
            clippingLayerMask = 1 << Layers.Default,
            webShootSound = shot,
            trailsPrefab = trails,
            webDecal = new SceneObject("Decal"),
            webSwingingTrait = swinging,
        });
    }

    /// <summary>
    /// Anchor and end collision are fixed, as the tests vary just the places, the hand and whether
    /// the swing is manual.
    /// </summary>
    private sealed record Swing(Vector3 ActorDestination, Vector3 WebAttachPoint, UseHandPolicy UseHandPolicy, bool IsManual) : IWebSwingTargetable
    {
        public string Anchor => "default";

        public bool CheckCollisionAtSwingEnd => false;
    }

    /// <summary>A line that takes a fifth of a second.</summary>
    private sealed class Lines : Component, IWebController
    {
        /// <summary>
        /// Fires when Stop is called and ends a shot that is still waiting for its time.
        /// </summary>
        private readonly Subject<Unit> stopped = new();

        public Vector3 Target { get; private set; }

        public string Hand { get; private set; } = "";

        public bool IsOut { get; private set; }

        /// <summary>
        /// Notes target and hand and puts the line out at the call, not at subscription; the 0.2 s
        /// apply to the answer alone. A further shot overwrites the noted values, whatever its
        /// source.
        /// </summary>
        public Observable<Unit> FireWeb(object source, Vector3 target, string hand)
        {
            (Target, Hand, IsOut) = (target, hand, true);
            return After.Seconds(0.2f).Until(stopped);
        }

        /// <summary>
        /// Ignores the stream, so Target stays at the first place even if the goal moves.
        /// </summary>
        public Observable<Unit> FireWeb(object source, Vector3 target, Observable<Vector3> targetStream, string hand) =>
            FireWeb(source, target, hand);

        /// <summary>
        /// The line comes in when somebody subscribes. A caller that drops the result leaves IsOut
        /// true.
        /// </summary>
        public Observable<Unit> ReleaseWeb(object source) => Cold.Defer(() =>
        {
            IsOut = false;
            return Observable.Return(Unit.Default);
        });

        public void Stop()
        {
            // Set before the signal, so whoever reacts to it already finds the line in.
            IsOut = false;
            stopped.OnNext(Unit.Default);
        }
    }
}
