/*
 * Sends friends between two pads by tapping a pad, tapping a friend or dropping one on a pad.
 * Arrival is judged by IsOn for the opposite pad, and most tests then wait until the friend is
 * back on the ground before going on.
 */
namespace Gallery.Tests;

public sealed class TeleporterPlotTests() : PlaygroundTest("Teleporter")
{
    private SceneObject PadA => Plot.Find("TeleporterA")!;

    private SceneObject PadB => Plot.Find("TeleporterB")!;

    [Fact]
    public void A_tap_on_a_pad_or_on_a_friend_beside_it_sends_somebody_through()
    {
        MonoActor kippo = Actor("Kippo");
        Finger.Tap(PadA);
        Assert.True(Happens(() => IsOn(PadB, kippo), 6));
        // The first trip ended at pad B, so the next three taps on Kippo must lead to A, B and A
        // in turn.
        foreach (SceneObject pad in (SceneObject[])[PadA, PadB, PadA])
        {
            Assert.True(Happens(() => IsBackOnGround(kippo), 4));
            Finger.Tap(kippo);
            Assert.True(Happens(() => IsOn(pad, kippo), 6));
        }
    }

    [Fact]
    public void Who_is_put_on_a_pad_travels_and_cannot_be_held_back()
    {
        MonoActor twirlo = Actor("Twirlo");
        // There is no Up here: the journey has to start while the finger still holds Twirlo over
        // the pad.
        Finger.Down(twirlo).MoveTo(PadB, 0.8f).Wait(0.3f);
        Assert.True(Happens(() => IsOn(PadA, twirlo), 4), "while the finger is still down");
        Finger.Up();
        Assert.True(Happens(() => IsBackOnGround(twirlo), 4));
    }

    [Theory]
    [InlineData("Momo")]
    [InlineData("Baker")]
    public void Who_is_let_go_over_a_pad_travels_however_tall(string name)
    {
        MonoActor friend = Actor(name);
        Finger.Drag(friend, PadA, 0.7f);
        Assert.True(Happens(() => IsOn(PadB, friend), 4));
    }

    [Fact]
    public void Who_is_taken_away_on_the_way_to_a_pad_leaves_it_to_the_next()
    {
        MonoActor kippo = Actor("Kippo");
        Finger.Tap(PadA);
        Stage.Run(0.2f);
        Assert.False(kippo.Has(Traits.Idle));
        Finger.Drag(kippo, Spot.Viewport(0.5f, 0.15f), 0.4f);
        Assert.True(Happens(() => IsBackOnGround(kippo), 3));
        Assert.False(IsOn(PadB, kippo));
        Finger.Tap(PadB);
        // Any friend will do, since the point is that the interrupted trip no longer blocks the
        // pads.
        Assert.True(Happens(() => Plot.FindAll<MonoActor>().Any(friend => IsOn(PadA, friend)), 6));
    }

    /// <summary>
    /// Needs both the peg and the distance: a friend pegged to the pad but still 0.4 or more away
    /// has not arrived.
    /// </summary>
    private static bool IsOn(SceneObject pad, MonoActor actor) =>
        pad.GetInChildren<MonoSnapPeg>()!.PeggedActors.Value == (IActor)actor && Vector3.Distance(actor.Place(), pad.Transform.Position) < 0.4f;
}
