/*
 * Drops actors onto the ground at height 0 or onto a shelf and checks when the in-air and falling
 * traits come and go, which sounds are heard in which order and where the actor ends up. GiveFall
 * sets up the fall that is started once and answers when it is done; the watchful fall and the
 * sinking balloon are configured in their own tests. After an actor is placed in the air, a
 * Stage.Step comes before a one-time fall is activated in most tests.
 */
using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Tests.Behaviours;

public sealed class FallTests : BehaviourTest
{
    private readonly SoundId whee = new() { Name = "whee" };
    private readonly SoundId thud = new() { Name = "thud" };
    private readonly SoundId oof = new() { Name = "oof" };

    /// <summary>
    /// The cases vary the landHeightOffset, whether a landing is played and whether there is a
    /// floor below. Even over nothing the fall has to end at height 0.
    /// </summary>
    [Theory]
    [InlineData(0, true, false)]
    [InlineData(0.5f, true, false)]
    [InlineData(0, false, false)]
    [InlineData(0, true, true)]
    public void It_falls_lands_with_an_oof_and_has_its_feet_on_the_ground(float settleFrom, bool doLand, bool overNothing)
    {
        // At x = 60 the actor is beyond the edge of the floor.
        float x = overNothing ? 60 : 0;
        MonoActor kippo = AddPerformer("Kippo", new Vector3(x, 5, 0));
        IPlayOnceBehaviour fall = GiveFall(kippo, it => (it.landHeightOffset, it.doLand) = (settleFrom, doLand));
        Stage.Step();
        int answers = 0;
        bool isOver = false;
        using IDisposable run = fall.Activate().Subscribe(_ => answers++, _ => isOver = true);

        Assert.Equal((true, true, "whee"), (kippo.Has(Falling), kippo.Has(InAir), string.Join(' ', Heard(kippo))));
        // After 0.65 s the drop of 5 units is over and both traits are gone. Without a landing the
        // run is complete as well; with one it stays open while the landing animation plays.
        Stage.Run(0.65f);
        Assert.Equal((false, false), (kippo.Has(Falling), kippo.Has(InAir)));
        Assert.Equal(!doLand, isOver);
        Stage.Run(1);
        Assert.Equal((1, true), (answers, isOver));
        Assert.Equal(0, kippo.Transform.Position.Y, 0.001f);
        Assert.Equal(doLand ? "whee thud oof" : "whee thud", string.Join(' ', Heard(kippo)));
    }

    [Fact]
    public void Nobody_lands_on_what_was_taken_away_meanwhile()
    {
        SceneObject shelf = PlaySet.Create("Shelf");
        // Centre 2.5 and height 1 put the top of the shelf at 3, so the actor starts 4 units above
        // it.
        shelf.Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(0, 2.5f, 0), new Vector3(2, 1, 2)));
        MonoActor kippo = AddPerformer("Kippo", new Vector3(0, 7, 0));
        GiveFall(kippo).Activate().Subscribe();
        Stage.Run(0.2f);
        shelf.Destroy();
        // By now, 0.55 s into the fall, no thud may have been heard: the shelf that lay below at
        // the start must not count as ground any more.
        Stage.Run(0.35f);
        Assert.Equal((true, "whee"), (kippo.Has(InAir), string.Join(' ', Heard(kippo))));
        Stage.Run(1.5f);
        Assert.Equal((false, "whee thud oof"), (kippo.Has(InAir), string.Join(' ', Heard(kippo))));
        Assert.Equal(0, kippo.Transform.Position.Y, 0.001f);
    }

    [Fact]
    public void Who_stands_is_done_at_once_and_whoever_is_stopped_in_mid_air_stays_there()
    {
        MonoActor kippo = AddPerformer("Kippo", Vector3.Zero);
        IPlayOnceBehaviour fall = GiveFall(kippo);
        int answers = 0;
        fall.Activate().Subscribe(_ => answers++);
        // On the ground there is nothing to fall, so the answer comes within Activate and no sound
        // is played.
        Assert.Equal((1, 0), (answers, Heard(kippo).Count));

        kippo.Transform.Position = new Vector3(0, 6, 0);
        Stage.Step();
        fall.Activate().Subscribe(_ => answers++);
        Stage.Run(0.4f);
        // Stop takes both traits away and leaves the actor at its height, and the caller gets no
        // answer: the count stays at 1 from the first run.
        fall.Stop();
        float height = kippo.Transform.Position.Y;
        Stage.Run(0.2f);
        Assert.Equal((1, height, false, false), (answers, kippo.Transform.Position.Y, kippo.Has(InAir), kippo.Has(Falling)));

        // A stop counts only for the runs of its moment.
        fall.Activate().Subscribe(_ => answers++);
        Stage.Run(2);
        Assert.Equal(2, answers);
        Assert.Equal(0, kippo.Transform.Position.Y, 0.001f);
    }

    [Fact]
    public void A_watchful_one_falls_whenever_its_ground_is_gone()
    {
        SceneObject shelf = PlaySet.Create("Shelf");
        shelf.Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(0, 2.5f, 0), new Vector3(2, 1, 2)));
        MonoActor kippo = AddPerformer("Kippo", new Vector3(0, 3, 0));
        ISimpleBehaviour fall = Give<ISimpleBehaviour>(kippo,
            new SimpleFallBehaviourSo { inAirTrait = InAir, landAnimation = Act, landSoundId = thud, oofSoundId = oof });
        // This kind stays on after its start. On the shelf's top at 3 it does nothing, and it
        // falls by itself as soon as the shelf is gone.
        fall.Activate();
        Stage.Run(0.5f);
        Assert.Equal((3f, 0), (kippo.Transform.Position.Y, Heard(kippo).Count));

        shelf.Destroy();
        Stage.Run(0.28f);
        Assert.True(kippo.Has(InAir));
        Stage.Run(1.2f);
        Assert.Equal((false, "thud oof"), (kippo.Has(InAir), string.Join(' ', Heard(kippo))));
        Assert.Equal(0, kippo.Transform.Position.Y, 0.001f);

        // Lifted again without another Activate, it has to fall a second time.
        kippo.Transform.Position = new Vector3(0, 4, 0);
        Stage.Run(1);
        Assert.Equal(0, kippo.Transform.Position.Y, 0.001f);
    }

    [Fact]
    public void A_balloon_sinks_evenly_and_silently()
    {
        MonoActor balloon = AddPerformer("Balloon", new Vector3(0, 6, 0));
        var floating = new Trait();
        ISimpleBehaviour sink = Give<ISimpleBehaviour>(balloon, new SimpleFloatingFallBehaviourSo { traitsToAdd = [floating], baseFallSpeed = 2 });
        sink.Activate();
        // Two units per second for one second bring it from 6 to 4. The tolerance of 0.1 leaves
        // room for a step more or less.
        Stage.Run(1);
        Assert.Equal(4, balloon.Transform.Position.Y, 0.1f);
        Assert.True(balloon.Has(floating));
        sink.Stop();
        Stage.Run(1);
        Assert.Equal((false, 0), (balloon.Has(floating), Heard(balloon).Count));
        Assert.Equal(4, balloon.Transform.Position.Y, 0.1f);
    }

    /// <summary>
    /// The author callback runs after the defaults are set and before Give, so a test can override
    /// single fields and the behaviour is made from the finished asset. With only one fall sound in
    /// the list, tests can name it exactly.
    /// </summary>
    private IPlayOnceBehaviour GiveFall(IActor actor, Action<EphemeralFallBehaviourSo>? author = null)
    {
        var asset = new EphemeralFallBehaviourSo
        {
            fallingTrait = Falling,
            inAirTrait = InAir,
            landAnimation = Act,
            optionalFallSoundIds = [whee],
            landSoundId = thud,
            oofSoundId = oof,
        };
        author?.Invoke(asset);
        return Give<IPlayOnceBehaviour>(actor, asset);
    }
}
