/*
 * Tries the park's small toys one by one: pigeon, flower, globe and poster. Most tests open the
 * scene around one toy, note its rest state, touch it, and look at it at fixed moments while it
 * moves and after it has settled. Those moments are tuned to the length of the movements, so a
 * slower or faster animation needs new waits here. The pigeon that follows food is not touched;
 * there a hero with an apple is the lure.
 */
using Bravonauts.Places.Park;

namespace Bravonauts.Places.Tests;

/// <summary>The globe, the flower over the band, and the pigeons.</summary>
public sealed class ParkToysTests : CornerTest
{
    [Fact]
    public void A_pigeon_walks_beak_first_and_comes_down_again_beside_where_it_was_touched()
    {
        Pigeon pigeon = Open<Pigeon>(SceneName.KippoHq, seconds: 3);
        Vector3 before = pigeon.Transform.Position;
        float ahead = 0;
        // Always answers false, so that Happens runs its full twelve seconds and serves as an
        // observer at each asking. Its result is not used.
        Happens(() =>
        {
            // The sum grows when the pigeon moves against its Forward, so the beak is taken to
            // point that way. With Forward (0, 0, 1) and a step of (0, 0, -0.1) the product is
            // -0.1 and ahead gains 0.1.
            ahead -= Vector3.Dot(pigeon.Transform.Forward, pigeon.Transform.Position - before);
            before = pigeon.Transform.Position;
            return false;
        }, within: 12);
        Assert.True(ahead > 0.1f, $"{ahead}");
        Vector3 from = pigeon.Transform.Position;
        TimesHeard("", pigeon);
        Touch(pigeon);
        Stage.Run(0.65f);
        // At 0.65 seconds it must be in the air between 1 and 2, and at 1.4 seconds on the ground
        // again.
        Assert.InRange(pigeon.Transform.Position.Y, 1, 2);
        Assert.Equal(1, TimesHeard("pigeon", pigeon));
        Stage.Run(0.75f);
        Assert.Equal(0, pigeon.Transform.Position.Y, 0.01f);
        Assert.True(Vector3.Distance(from, pigeon.Transform.Position) > 0.05f);
    }

    [Fact]
    public void The_flower_over_the_band_folds_when_it_is_tickled_and_opens_wide_again()
    {
        BandShell flower = Open<BandShell>(SceneName.KippoHq, seconds: 2);
        Transform[] petals = [.. flower.Transform.Children.Where(static part => part.SceneObject.Name.StartsWith("Petal", StringComparison.Ordinal))];
        // The outermost petals must lean more than 60 degrees to opposite sides. Both orders are
        // accepted, as which side comes first depends on the order of the children.
        Assert.True(Lean(petals[0]) > 60 && Lean(petals[^1]) < -60 || Lean(petals[0]) < -60 && Lean(petals[^1]) > 60);
        TimesHeard("", flower);
        Touch(flower);
        Stage.Run(0.3f);
        Assert.All(petals, static petal => Assert.InRange(Lean(petal), -40, 40));
        Assert.Equal(1, TimesHeard("boing_small", flower));
        Stage.Run(1.5f);
        Assert.True(MathF.Abs(Lean(petals[0])) > 60 && MathF.Abs(Lean(petals[^1])) > 60);

        // Turns the angle into a signed lean from upright: a Z of 290 becomes -70, which the
        // comparisons with -60 and -40 need.
        static float Lean(Transform petal) => Rotations.DeltaAngle(0, petal.LocalEulerAngles.Z);
    }

    [Fact]
    public void Continents_scatter_on_the_front_of_the_globe_and_gather_again()
    {
        KippoHqGlobeInteraction globe = Open<KippoHqGlobeInteraction>(SceneName.KippoHq, seconds: 2);
        LiesOnGlobe[] lands = [.. Here.FindAll<LiesOnGlobe>()];
        // An array, so that the places are read now, before the touch. The order matches lands,
        // and Moved pairs the two by index.
        Vector3[] map = [.. lands.Select(static land => land.Transform.LocalPosition)];
        TimesHeard("", globe);
        Touch(globe);
        Stage.Run(1);
        AssertOnFront();
        // The average is asked, as a single continent may by chance land near its old place. For
        // the gathering below it is the maximum, so that none is left behind.
        Assert.True(Moved().Average() > 0.3f, $"{Moved().Average()}");
        LookAt(globe.Transform.Position.X);
        Assert.True(Happens(() => Moved().Max() < 0.01f, within: 25));

        IEnumerable<float> Moved() => lands.Select((land, i) => Vector3.Distance(map[i], land.Transform.LocalPosition));

        void AssertOnFront() => Assert.All(lands, land =>
        {
            // A scattered continent keeps its own radius from the globe's centre, within 0.1, and
            // a negative local Z means the front.
            Assert.Equal(land.radius, land.Transform.LocalPosition.Length(), 0.1f);
            Assert.True(land.Transform.LocalPosition.Z < 0);
        });
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(1)]
    public void Pigeons_come_to_who_has_something_to_eat(int side)
    {
        Pigeon pigeon = Open<Pigeon>(SceneName.KippoHq, seconds: 5);
        float home = pigeon.Transform.Position.X;
        MonoActor hero = Here.FindAll<MonoActor>().First(static actor => actor.Has(Traits.Hero) && actor.Has(Traits.Idle));
        // Puts the hero 4.5 to one side by his "base" anchor, within reach of the pigeon's walk.
        hero.GetActorComponent<IAnchoringComponent>()!.SetPosition(new Vector3(home + side * 4.5f, 0, -2), "base");
        Give(hero, Thing.Make(Food.Apple, Traits.Food));
        // Multiplying by side makes one check serve both directions. With home at 10 and side -1
        // the hero is at 5.5, and the pigeon passes once it is left of 7.5: (7.4 - 10) * -1 = 2.6.
        Assert.True(Happens(() => (pigeon.Transform.Position.X - home) * side > 2.5f, within: 20));
    }

    [Fact]
    public void A_touched_poster_becomes_the_next_one_and_is_as_large_as_before()
    {
        KippoHqPosterInteraction poster = Open<KippoHqPosterInteraction>(SceneName.KippoHq, seconds: 2);
        Vector3 size = poster.posterScaler!.LocalScale;
        // Runs up to and including Length, so that the last touch wraps round to the first
        // picture: with three posters the expected indexes are 1, 2, 0.
        for (int i = 1; i <= poster.posterImages.Length; i++)
        {
            Touch(poster.invitationHelper!.touchInputComponent!);
            Stage.Run(0.12f);
            // Caught in mid-change: after 0.12 seconds the poster is less than half its height,
            // and 0.3 seconds later it has its full size and the next picture.
            Assert.True(poster.posterScaler.LocalScale.Y < size.Y / 2);
            Stage.Run(0.3f);
            Assert.Same(poster.posterImages[i % poster.posterImages.Length], poster.posterRenderer!.sprite!.Texture);
            // Measured against the size before the first touch, so small errors cannot add up from
            // poster to poster.
            Assert.Equal(0, Vector3.Distance(size, poster.posterScaler.LocalScale), 0.01f);
        }
    }
}
