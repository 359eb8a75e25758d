/*
 * Puts two friends beyond the left and right edge, rings the bell and waits until both stand on
 * the ground within the camera's view. It runs with and without Kippo having been tapped before.
 */
using Bravonauts.Activities;

namespace Gallery.Tests;

public sealed class CallingBellPlotTests() : PlaygroundTest("Calling bell")
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_is_out_of_the_picture_leaps_back_into_it_when_the_bell_rings(bool hasHero)
    {
        Camera camera = Plot.Container.Require<Camera>("main");
        if (hasHero)
        {
            Finger.Tap(Actor("Kippo"));
        }

        MonoActor[] lost = [Actor("Twirlo"), Actor("Pip")];
        lost[0].GetActorComponent<IAnchoringComponent>()!.SetPosition(new Vector3(-6.3f, 0, -4.2f), "base");
        lost[1].GetActorComponent<IAnchoringComponent>()!.SetPosition(new Vector3(6.3f, 0, -4.2f), "base");
        Finger.Tap(Plot.Find("Bell")!);
        ICastingService casting = Plot.Container.Require<ICastingService>();
        // Within half a second both must belong to an activity, well before they have arrived.
        Assert.True(Happens(() => Array.TrueForAll(lost, actor => casting.GetActorOwner(actor) is ComposableActivity), 0.5f));
        Assert.True(Happens(() => Array.TrueForAll(lost, actor => actor.IsSeenBy(camera) && IsBackOnGround(actor)), 5));
    }
}
