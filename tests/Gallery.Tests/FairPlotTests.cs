using Bravonauts.Hands;
using Bravonauts.Older;

namespace Gallery.Tests;

public sealed class UmbrellasPlotTests() : PlaygroundTest("Umbrellas")
{
    [Fact]
    public void With_an_umbrella_one_sails_down_and_without_one_falls()
    {
        MonoActor kippo = Actor("Kippo");
        float Fall()
        {
            Finger.Drag(kippo, Spot.Viewport(0.5f, 0.9f));
            float start = Time.Now;
            Assert.True(Happens(() => IsBackOnGround(kippo), 9));
            return Time.Now - start;
        }

        float plain = Fall();
        Assert.True(Happens(() => Plot.FindAll<MonoActor>().Any(actor => actor.Has(Traits.Umbrella)), 1));
        Finger.Tap(Actor("Umbrella"));
        Assert.True(Happens(() => kippo.Held().Any(held => held.Has(Traits.Umbrella)), 5));
        Stage.Run(1);
        Assert.True(Fall() > plain + 0.8f);
    }
}

public sealed class SlideQueuePlotTests() : PlaygroundTest("Slide queue")
{
    [Fact]
    public void Heroes_queue_up_after_the_first_ride_and_each_gets_its_turn()
    {
        SceneObject slide = Plot.Find("Slide")!;
        List<IActor> riders = [];
        ComposablePeggedActivity seat = Plot.FindAll<ComposablePeggedActivity>().Single(it => it.SceneObject.Name == "Sled");
        seat.Actors.Subscribe(new Listener(riders));
        for (float end = Time.Now + 60; Time.Now < end && riders.Distinct().Count() < 3;)
        {
            Finger.Tap(slide).Wait(2);
        }

        Assert.True(riders.Distinct().Count() >= 3, string.Join(", ", riders.Select(rider => rider.Name)));
    }

    private sealed class Listener(List<IActor> riders) : R3.Observer<IActor>
    {
        protected override void OnNextCore(IActor value) => riders.Add(value);

        protected override void OnErrorResumeCore(Exception error) { }

        protected override void OnCompletedCore(R3.Result result) { }
    }
}

public sealed class JackInTheBoxPlotTests() : PlaygroundTest("Jack in the box")
{
    [Fact]
    public void Grown_ups_wobble_children_run_and_all_are_soon_ready_for_the_next_fright()
    {
        MonoActor pip = Actor("Pip");
        MonoActor neighbour = Actor("Neighbour");
        Vector3 place = pip.Place();
        Finger.Tap(Plot.Find("Jack in the box")!);
        Assert.True(Happens(() => !neighbour.Has(Traits.Idle) && !pip.Has(Traits.Idle), 3));
        Assert.True(Happens(() => pip.Place().X > place.X + 0.8f, 5));
        Assert.True(Happens(() => Plot.FindAll<MonoActor>().Where(actor => actor.Has(Traits.Humanoid)).All(IsBackOnGround), 12));
    }
}

public sealed class BalloonBunchPlotTests() : PlaygroundTest("Balloon bunch")
{
    [Fact]
    public void A_tap_blows_the_bunch_apart_and_it_comes_together_again()
    {
        Body[] balloons = [.. Plot.FindAll<Balloon>().Select(balloon => balloon.balloonRigidbody!)];
        float Width() => balloons.Max(balloon => balloon.WorldCenter.X) - balloons.Min(balloon => balloon.WorldCenter.X);
        float before = Width();
        Finger.Tap(Plot.FindAll<BalloonBunchTap>().Single().SceneObject);
        Assert.True(Happens(() => Width() > before * 1.25f, 1));
        Assert.True(Happens(() => MathF.Abs(Width() - before) < 0.15f && balloons.All(balloon => balloon.Velocity.Length() < 0.2f), 8));
    }
}

public sealed class HungryBinPlotTests() : PlaygroundTest("Hungry bin")
{
    [Fact]
    public void What_is_dropped_before_its_mouth_is_eaten_and_there_is_more()
    {
        MonoActor apple = Actor("Apple");
        Finger.Drag(apple, Plot.Find("Hungry bin")!);
        Assert.True(Happens(() => apple.IsDestroyed, 5));
        Assert.True(Happens(() => Plot.FindAll<MonoActor>().Any(actor => actor.Has(Traits.Food)), 8));
    }
}

public sealed class MusicBoxDancerPlotTests() : PlaygroundTest("Music box dancer")
{
    [Fact]
    public void A_sideways_pull_spins_the_dancer_who_stays_on_its_box()
    {
        MonoActor dancer = Actor("Zuvia");
        Vector3 place = dancer.Place();
        float turned = 0;
        Vector3 before = dancer.Transform.Forward;
        Finger.Down(dancer);
        for (int i = 0; i < 10; i++)
        {
            Finger.MoveTo(Spot.Viewport(0.5f + i * 0.02f, 0.5f), 0.05f);
            turned += Vectors.Angle(before, dancer.Transform.Forward);
            before = dancer.Transform.Forward;
        }

        Assert.True(turned > 300, $"{turned}");
        Assert.True(dancer.Has(Traits.Windblown) && dancer.Get<PrefabReferences>()!.Animator!.speed > 1);
        Finger.Up().Wait(0.2f);
        Assert.Equal((false, 1), (dancer.Has(Traits.Windblown), dancer.Get<PrefabReferences>()!.Animator!.speed));
        Assert.True(Vector3.Distance(place, dancer.Place()) < 0.1f);
    }
}

public sealed class PicnicPlotTests() : PlaygroundTest("Picnic")
{
    [Fact]
    public void A_tapped_hero_sits_down_and_a_tapped_friend_fetches_a_snack()
    {
        Finger.Tap(Actor("Kippo"));
        Assert.True(Happens(() => Actor("Kippo").Has(Traits.Sitting), 6));
        Finger.Tap(Actor("Neighbour"));
        Assert.True(Happens(() => Actor("Neighbour").Held().Any(held => held.Has(Traits.Food)), 6));
    }
}

public sealed class LettingGoPlotTests() : PlaygroundTest("Balloons")
{
    [Fact]
    public void A_civilian_lets_go_of_its_balloon_after_a_while_and_comes_down()
    {
        MonoActor pip = Actor("Pip");
        MonoActor balloon = Plot.FindAll<MonoActor>().First(actor => actor.Has(Traits.Balloon));
        Assert.True(pip.Get<NewActorInventoryActivity>()!.OfferActorPegging(balloon, "hold", Can.HoldRight.Run<IHoldActorBehaviour>(pip).Behaviour!));
        Assert.True(Happens(() => pip.Has(Traits.Floating), 5));
        Assert.True(Happens(() => !pip.Held().Any() && IsBackOnGround(pip), 16));
        Assert.True(Happens(() => balloon.IsDestroyed, 6));
    }
}
