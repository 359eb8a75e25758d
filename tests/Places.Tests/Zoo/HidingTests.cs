/*
 * Opens the zoo scene on one component for each test, sets it off by a call, a signal or mere
 * waiting, and checks movements, sounds and glances within time limits. Positions are noted before
 * the movement and compared with it afterwards.
 */
using Bravonauts.Places.Zoo;

namespace Bravonauts.Places.Tests;

/// <summary>How somebody who hides gives himself away, and who is glad when he is found.</summary>
public sealed class HidingTests : CornerTest
{
    [Fact]
    public void Somebody_peeps_out_over_the_top_and_where_nobody_is_a_jack_pops_up()
    {
        PeepsOut place = OpenZoo<PeepsOut>();
        Transform den = place.den!.Transform;
        // Noted before the peep, since both the rise of 0.5 and the return are measured from it.
        float home = den.LocalPosition.Y;
        place.Peep();
        Assert.Equal(1, Heard("giggle_in_bush", place.SceneObject));
        Assert.True(Happens(() => den.LocalPosition.Y > home + 0.5f, within: 0.6f));
        Assert.True(Happens(() => MathF.Abs(den.LocalPosition.Y - home) < 0.01f, within: 3));

        Transform jack = place.SceneObject.Find("Jack")!.Transform;
        Assert.False(jack.SceneObject.ActiveSelf);
        float low = jack.LocalPosition.Y;
        place.PopJack();
        Assert.True(Happens(() => jack.SceneObject.ActiveSelf && jack.LocalPosition.Y > low + 0.7f, within: 0.5f));
        Assert.Equal(1, Heard("boing_small", place.SceneObject));
        Assert.True(Happens(() => !jack.SceneObject.ActiveSelf, within: 2));
    }

    [Fact]
    public void The_hero_feels_that_something_stirs_and_looks_at_the_child()
    {
        AnimalSense sense = OpenZoo<AnimalSense>();
        Assert.True(Happens(() => sense.hero!.Has(Traits.Idle), within: 10));
        // Turned away from the child first, so that facing the child at the end can only come from
        // the signal.
        sense.hero!.GetActorComponent<IAnchoringComponent>()!.SetRotation(Rotations.Look(Vector3.UnitZ));
        Hush();
        Here.Container.Require<ISceneEventsController>().OneShot(sense.signalSceneEvent!);
        Assert.True(Happens(() => Heard("sense", sense.hero.SceneObject) == 1, within: 2));
        Assert.True(FacesChild(sense.hero));
    }

    [Fact]
    public void Who_found_an_animal_waves_to_it_and_then_shows_the_child_what_he_can_do()
    {
        HiddenAnimalsActivity hiding = OpenZoo<HiddenAnimalsActivity>();
        HidingPlace place = null!;
        // Waits for a place that has an owner and whose peg is taken as well, so the animal has
        // arrived. The condition also stores the place it found.
        Assert.True(Happens(() => Here.FindAll<HidingPlace>().Find(static one => one.Owner != null && !one.hidingSpotPeg!.IsEmpty()) is { } next
            && (place = next) != null, within: 45));
        IActor animal = place.Owner!;
        MonoActor hero = Heroes.First();
        bool hasWaved = false;
        place.Touch();
        // The assignment inside the condition remembers who waved. Any stops at the first hero who
        // waves towards the animal, so it is he who must turn to the child below.
        Assert.True(Happens(() => hasWaved |= Heroes.Any(one => Plays(one, "Wave") && Faces(hero = one, animal.Place())), within: 12),
            "Nobody waves to it.");
        Assert.True(Happens(() => FacesChild(hero) && !Plays(hero, "Wave"), within: 5), $"{hiding}: {hero.Name} doesn't turn to the child.");
    }

    [Fact]
    public void Who_breaks_out_leaves_a_cloud_that_rolls_to_the_right()
    {
        ZooEscapeSequenceActivity breakout = OpenZoo<ZooEscapeSequenceActivity>();
        Assert.True(Happens(() => breakout.dustParticles!.Count > 0, within: 12));
        // Measured when the first dust is there; 4.2 seconds later the cloud must be more than 5
        // further to the right, and after that it has to die out.
        float start = breakout.dustParticles!.Transform.Position.X;
        Assert.Equal(1, Heard("breakout"));
        Stage.Run(4.2f);
        Assert.True(breakout.dustParticles.Transform.Position.X > start + 5);
        Assert.True(Happens(() => breakout.dustParticles.Count == 0, within: 4));
    }

    private T OpenZoo<T>() where T : Component => Open<T>(SceneName.NightclawAnimalEscapades_main);
}
