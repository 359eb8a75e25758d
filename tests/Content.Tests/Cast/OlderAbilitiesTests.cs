/*
 * Runs the behaviours that activities look up by tag, and checks what they answer, when they
 * answer, and what the figures do meanwhile. Most tests activate a behaviour, subscribe to its
 * stream, let the stage run for a known time and compare the collected answers with the state of
 * actor and animator. The times are part of what is checked, so a changed animation length or
 * delay can fail a test here. The base class supplies the cast, and a helper at the end brings in
 * further figures.
 */
using Bravonauts.Behaviours;
using Bravonauts.Older;
using R3;

namespace Bravonauts.Content.Tests.Cast;

/// <summary>What older activities ask for, done by the figures that the child sees.</summary>
public sealed class OlderAbilitiesTests : OlderAbilitiesTest
{
    [Fact]
    public void A_hero_slings_lines_with_one_hand_and_then_the_other_and_tells_what_they_stick_to()
    {
        ILineShotBehaviour shoot = Find<ILineShotBehaviour>(Kippo, "ShotAt");
        List<WebHitData?> hits = [];
        // Half a second between the shots is enough for each to arrive, and the hands take turns
        // from the right one on.
        for (int i = 0; i < 3; i++)
        {
            shoot.Activate(Thudd.Place("center")).Subscribe(hits.Add);
            Stage.Run(0.5f);
        }

        Assert.Equal([HandSide.Right, HandSide.Left, HandSide.Right], hits.Select(hit => hit!.HandSide));
        Assert.All(hits, hit => Assert.Equal((Kippo, Thudd), (hit!.HeroActor, hit.HitInfo.Collider.Get<MonoActor>())));

        // A hand that has just shot is not ready yet.
        shoot.Activate(Thudd.Place("center")).Subscribe(hits.Add);
        // Two shots are asked for in the same moment, yet after 0.3 seconds the count has gone
        // from three to four only.
        shoot.Activate(Thudd.Place("center")).Subscribe(hits.Add);
        Stage.Run(0.3f);
        Assert.Equal(4, hits.Count);
    }

    [Fact]
    public void A_line_that_is_stopped_on_its_way_answers_with_nothing_and_each_hit_is_told()
    {
        ILineShotBehaviour shoot = Find<ILineShotBehaviour>(Kippo, "ShotAt");
        List<Collider> hits = [];
        ((WebShootingBehaviour)shoot).OnHit.Listen(connection => hits.Add(connection.Hit.Collider));
        List<WebHitData?> answers = [];
        shoot.Activate(Thudd.Place("center")).Subscribe(answers.Add);
        shoot.Stop();
        // The null arrives during the call to Stop, with no frame in between.
        Assert.Equal([null], answers);
        shoot.Activate(Cacklor.Place("center")).Subscribe(answers.Add);
        Stage.Run(0.6f);
        // Kippo stands at -3, Thudd at 0 and Cacklor at 2.5, so the line aimed at Cacklor meets
        // Thudd on its way. OnHit tells of him too, while the subscriber gets one answer for this
        // shot, the second after the null.
        Assert.Contains(Thudd.Get<Collider>(), hits);
        Assert.Equal(2, answers.Count);
    }

    [Fact]
    public void Lines_hold_a_villain_until_the_hero_stops_and_the_free_hand_goes_on_shooting()
    {
        IHoldOnLineBehaviour hold = Find<IHoldOnLineBehaviour>(Kippo, "HoldWithWeb");
        var data = new HoldCacklorWithWebData
        {
            HandSide = HandSide.Right,
            OriginTransform = Kippo.Get<PrefabReferences>()!.RightHandAnchor,
            TargetTransform = Cacklor.Transform,
            TargetLocalBindPoint = new Vector3(0, 0.6f, 0)
        };
        List<bool> ends = [];
        hold.Activate(data).Subscribe(ends.Add);
        // Moved after the hold has begun, to show that the line follows its target: 2 up plus the
        // bind point at 0.6 puts its far end at 2.6.
        Cacklor.Transform.Position += new Vector3(0, 2, 0);
        Stage.Run(0.1f);
        // The behaviour fills in WebProjectile on the data it was given; the test never sets it.
        LineRenderer line = data.WebProjectile!.lineRenderer!;
        Assert.True(line.Enabled);
        Assert.Equal(2.6f, line.GetPoint(1).Y, 0.1f);

        WebHitData? hit = null;
        // A first shot would come from the right hand, but that one is holding the line, so the
        // left has to take it.
        Find<ILineShotBehaviour>(Kippo, "ShotAt").Activate(Thudd.Place("center")).Subscribe(it => hit = it);
        Stage.Run(0.4f);
        Assert.Equal(HandSide.Left, hit!.HandSide);

        hold.Stop();
        // Stop hides the line and gives the one answer at once, without another frame.
        Assert.Equal((false, 1), (line.Enabled, ends.Count));
    }

    [Fact]
    public void A_strong_hero_jumps_as_high_as_it_is_asked_and_tells_when_it_stands_again()
    {
        List<bool> landed = [];
        Find<ILeapBehaviour>(Thudd, "SuperJump").Activate(3.5f).Subscribe(landed.Add);
        // The mark lies a little below the 3.5 asked for, because no frame need fall exactly on
        // the peak.
        Assert.True(Happens(() => Thudd.Place().Y > 3.4f, within: 2));
        // Nothing may be told at the top; the answer belongs to the landing.
        Assert.Empty(landed);
        Assert.True(Happens(() => landed.Count > 0, within: 4));
        Assert.Equal(0, Thudd.Place().Y, 0.05f);
        Assert.False(Thudd.Has(Traits.InStunt));
    }

    [Fact]
    public void Moves_tell_how_far_they_have_come()
    {
        // Holds objects because the stages come from three different enums. Each run is long
        // enough for its move to end before the next begins, which keeps the order below fixed.
        List<object> told = [];
        Find<IStagedBehaviour>(Kippo, "ThrowProp").Once(Kippo, Traits.Throwing).Subscribe(stage => told.Add(stage));
        Stage.Run(2);
        Find<IStagedWorkBehaviour>(Kippo, "MaterializeProp").Once(Kippo, Traits.Conjuring).Subscribe(stage => told.Add(stage));
        Stage.Run(2.5f);
        Find<ISmashGroundBehaviour>(Thudd, "Smash").Once(Thudd, Traits.Smashing).Subscribe(blow => told.Add(blow.Item1));
        Stage.Run(2);
        Assert.Equal(
            [AnimationEmission.MidAnimation, AnimationEmission.AnimationEnded, AnimationEmitterStage.MidAnimation,
                AnimationEmitterStage.FinalEmission, SmashEmission.SmashedGround, SmashEmission.Ended],
            told);
    }

    [Fact]
    public void A_throw_can_be_a_mere_gesture()
    {
        ISimpleBehaviour gesture = Find<ISimpleBehaviour>(Kippo, "ThrowProp");
        Assert.True(gesture.Activate());
        Stage.Run(0.3f);
        // The behaviour is already inactive while the animator's layer 1 is still throwing.
        // Nothing waits for the gesture, and the layer finds its own way back to Idle.
        Assert.Equal((false, "Throw"), (gesture.IsActive.Value, Kippo.Get<AnimatorComponent>()!.Animator.CurrentState(1).Name));
        Stage.Run(3);
        Assert.Equal("Idle", Kippo.Get<AnimatorComponent>()!.Animator.CurrentState(1).Name);
    }

    [Theory]
    [InlineData("Eat", nameof(Traits.Eating))]
    [InlineData("Drink", nameof(Traits.Drinking))]
    [InlineData("ThrowProp", nameof(Traits.Throwing))]
    [InlineData("Lift", nameof(Traits.Lifting))]
    [InlineData("MaterializeProp", nameof(Traits.Conjuring))]
    [InlineData("Smash", nameof(Traits.Smashing))]
    public void A_move_goes_on_as_long_as_it_is_wanted(string tag, string wish)
    {
        // An attribute can carry only constants, so the trait arrives as its name. Single throws
        // if no trait or more than one bears it.
        Trait wanted = Traits.All.Single(trait => trait.Name == wish);
        List<int> told = [];
        // Smash answers with a tuple and the others with a plain stage, so both are turned into
        // numbers here. In this test 1 is the closing stage.
        Observable<int> Move() => tag == "Smash"
            ? Find<ISmashGroundBehaviour>(Kippo, tag).Activate().Select(static blow => (int)blow.Item1)
            : Find<IStagedBehaviour>(Kippo, tag).Activate().Select(static stage => (int)stage);

        // Unwanted from the start.
        Move().Subscribe(told.Add);
        // Without the trait the move still answers, but not during Subscribe: the closing 1 comes
        // alone once time has passed.
        Assert.Empty(told);
        Stage.Run(0.1f);
        Assert.Equal([1], told);

        told.Clear();
        Kippo.AddTrait(wanted);
        Move().Subscribe(told.Add);
        Stage.Run(7);
        // In seven seconds the move repeats itself, giving more than three reports and no closing
        // 1 as long as the trait stays.
        Assert.True(told.Count > 3, $"Only {told.Count} times.");
        Assert.DoesNotContain(1, told);
        Kippo.RemoveTrait(wanted);
        // Removing the trait brings the closing 1 at once. The three seconds that follow prove
        // that nothing comes after it and that the figure is idle again.
        Assert.Equal(1, told[^1]);
        int count = told.Count;
        Stage.Run(3);
        Assert.Equal((count, "Idle"), (told.Count, Kippo.Get<AnimatorComponent>()!.Animator.CurrentState(1).Name));
    }

    /// <summary>When each step of a move is told, in tenths of a second.</summary>
    [Theory]
    [InlineData("ThrowShield", new[] { 0, 15, 45 })]
    [InlineData("CatchShield", new[] { 0, 10 })]
    public void Shields_are_thrown_and_caught_step_by_step(string tag, int[] moments)
    {
        List<int> told = [];
        float start = Time.Now;
        Find<IStepsBehaviour>(Thudd, tag).Activate().Subscribe(step =>
        {
            // Each step carries its own number, so the first is 0 and none may be skipped or told
            // twice.
            Assert.Equal(told.Count, step);
            told.Add((int)MathF.Round((Time.Now - start) * 10));
        });
        // Step 0 is told during Subscribe, before any time has passed. This is the 0 that begins
        // each list of moments.
        Assert.Single(told);
        Stage.Run(5);
        Assert.Equal(moments, told);
    }

    [Fact]
    public void A_shield_flies_a_wide_loop_and_comes_back_a_little_higher_and_farther_behind()
    {
        MonoActor shield = Thing.Make(Food.Apple, Traits.Shield).Spawn(new Vector3(0, 1, 0), Quaternion.Identity).Get<MonoActor>()!;
        Casting.RegisterActor(shield, Owner);
        Stage.Step();
        Vector3 start = shield.Transform.Position;
        int ends = 0;
        Find<ITargetedEphemeralBehaviour<float, Unit>>(shield, "FlyLoop").Activate(2).Subscribe(_ => ends++);
        Stage.Run(1);
        // Halfway through the loop the shield has also done half of its final shift of 0.75 up and
        // 1 along z. Taking off 0.375 and 0.5 leaves the loop alone, which reaches 4 up and 7
        // sideways.
        Vector3 farthest = shield.Transform.Position - start - new Vector3(0, 0.375f, 0.5f);
        Assert.Equal(4, farthest.Y, 0.1f);
        Assert.Equal(7, new Vector2(farthest.X, farthest.Z).Length(), 0.1f);
        Stage.Run(1.1f);
        Assert.Equal(1, ends);
        Assert.True(Vector3.Distance(start + new Vector3(0, 0.75f, 1), shield.Transform.Position) < 0.05f);
    }

    [Theory]
    [InlineData(30, 0.34f, true)]
    [InlineData(90, 0.6f, false)]
    public void Small_turns_are_stepped_and_wide_ones_hopped(float degrees, float seconds, bool areStepped)
    {
        MonoActor pip = Join(People.Pip, 5);
        // A point three units away, in the direction that lies the given angle from where Pip
        // looks.
        Vector3 goal = pip.Place() + Vector3.Transform(pip.Transform.Forward, Rotations.About(Vector3.UnitY, degrees)) * 3;
        float start = Time.Now;
        float took = 0;
        Can.TurnTo.Run<IMoveToBehaviour>(pip).Behaviour!.Activate(goal).Subscribe(_ => took = Time.Now - start);
        Stage.Run(0.15f);
        Assert.Equal(areStepped, pip.Get<AnimatorComponent>()!.GetFloat("walkSpeed") > 1.9f);
        // Asks whether the turn has come at least five degrees along after 0.15 seconds. For 30
        // degrees the goal must lie within 25 of the view, which the stepped turn manages; for 90
        // it must still be more than 85 off, as the hop has hardly turned yet.
        Assert.Equal(areStepped,
            Vector3.Dot(pip.Transform.Forward, Vector3.Normalize(goal - pip.Place())) > MathF.Cos(float.DegreesToRadians(degrees - 5)));
        Stage.Run(1);
        Assert.Equal(seconds, took, 0.05f);
        Assert.True(Vector3.Dot(pip.Transform.Forward, Vector3.Normalize(goal - pip.Place())) > 0.999f);
        Assert.Equal(0, pip.Get<AnimatorComponent>()!.GetFloat("walkSpeed"));
    }

    [Fact]
    public void A_smoke_bomb_bursts_at_once_however_far_it_is_thrown()
    {
        (bool HasBurst, float Seconds) answer = default;
        float start = Time.Now;
        Find<IMoveToBehaviour>(Cacklor, "ThrowBomb").Activate(new Vector3(-5, 0, 2)).Subscribe(burst => answer = (burst, Time.Now - start));
        Stage.Run(1);
        Assert.True(answer.HasBurst);
        // The goal is 7.5 units from Cacklor along x, but the answer still comes after about 0.65
        // seconds.
        Assert.Equal(0.65f, answer.Seconds, 0.08f);
    }

    [Fact]
    public void Who_fades_away_leaves_no_shadow_and_comes_back_whole()
    {
        MonoActor twirlo = Join(Heroes.Twirlo, 5);
        // Sprites are left out, and so are parts without a material, for which the index 0 used
        // below would throw.
        Renderer[] body = [.. twirlo.Get<PrefabReferences>()!.Animator!.SceneObject.GetAllInChildren<Renderer>()
            .Where(part => part is not SpriteRenderer && part.SharedMaterials.Count > 0)];
        // Remembered before either fade begins. The comparison at the end therefore also fails if
        // the second fade gives back what the first had put on.
        Material[] own = [.. body.Select(part => part.SharedMaterials[0])];
        List<float> ends = [];
        float start = Time.Now;

        // Somebody else lets him dissolve just before.
        Can.Do("Invisibility").Run<IPlayOnceBehaviour>(twirlo).Behaviour!.Activate().Subscribe();
        TransparencyBehaviour.FadeAway.Run<IPlayOnceBehaviour>(twirlo).Behaviour!.Activate().Subscribe(_ => ends.Add(Time.Now - start));
        Stage.Run(0.5f);
        Assert.All(body, part => Assert.Equal((0, false), (part.SharedMaterials[0].Color.A, part.castsShadow)));
        Stage.Run(4);
        // Only the second fade is listened to, and it answers once, after 2.5 seconds, although
        // the other was already under way.
        Assert.Equal(2.5f, Assert.Single(ends), 0.05f);
        Assert.Equal(own, body.Select(part => part.SharedMaterials[0]));
        Assert.Contains(body, part => part.castsShadow);
    }

    [Fact]
    public void An_idle_head_wanders()
    {
        MonoActor pip = Join(People.Pip, 5);
        Animator animator = pip.Get<AnimatorComponent>()!.Animator;
        ISimpleBehaviour wanders = Find<ISimpleBehaviour>(pip, "Idle");
        wanders.Activate();
        // A set counts equal turns once, so more than three entries means at least four different
        // positions in five looks.
        HashSet<float> turns = [];
        for (int i = 0; i < 5; i++)
        {
            Stage.Run(5);
            turns.Add(animator.GetFloat("NeckX"));
        }

        Assert.True(turns.Count > 3 && animator.GetBool("HeadIdling"));
        wanders.Stop();
        Assert.False(animator.GetBool("HeadIdling"));
    }

    [Fact]
    public void A_leap_of_which_nobody_waits_for_the_end_goes_on()
    {
        int answers = 0;
        // The answer comes during Subscribe, before Dispose cuts the stream. The leap itself must
        // not depend on the subscription.
        Find<IPlayOnceBehaviour>(Thudd, "SuperJump").Activate().Subscribe(_ => answers++).Dispose();
        Assert.Equal(1, answers);
        Assert.True(Happens(() => Thudd.Place().Y > 3.4f, within: 2));
        Assert.True(Happens(() => Thudd.Place().Y < 0.05f, within: 3));
    }

    /// <summary>
    /// Brings a figure into the scene after the cast has been fixed, and registers it for the same
    /// activity. Time passes before it returns, so a test has to take its start time after this
    /// call.
    /// </summary>
    private MonoActor Join(Figure figure, float x)
    {
        OlderAbilities.GiveManners(Stage.Scenes.Active.Find("Services")!);
        MonoActor actor = Add(Stage.Scenes.Active, CastFigure.Make(figure), x);
        Casting.RegisterActor(actor, Owner);
        Stage.Run(0.2f);
        return actor;
    }
}
