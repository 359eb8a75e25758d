/*
 * Lets the opened tower scene play and checks by the clock two things that come and go: the
 * balloon actors that exist besides the guy's own, and the moments at which a toy's prompt fires.
 * The constructor opens the scene, so a test can ask `Here` at once.
 */
using Bravonauts.Places.PartyTower;

namespace Bravonauts.Places.Tests;

/// <summary>A guest holds on to his balloon, and toys on the roof that call the child as long as it sees them.</summary>
public sealed class WindyCornerTests : PlaceTest
{
    private static readonly SceneEvent Call = new() { Name = "Call" };

    public WindyCornerTests() => Stage.Scenes.Open(SceneName.PintorAndHummera_main);

    private PHPTBalloonGuyActivity Corner => Here.FindAll<PHPTBalloonGuyActivity>().Single();

    private int Loose => Here.FindAll<MonoActor>().Count(thing => thing.Has(Traits.Balloon) && thing != Corner.balloonActor);

    [Fact]
    public void Balloons_break_loose_one_after_the_other_and_he_keeps_his()
    {
        // Nothing may be loose after 6.9 seconds, and the next 3.5 must bring the first, so it
        // breaks away between 6.9 and 10.4.
        Stage.Run(6.9f);
        Assert.Equal(0, Loose);
        Assert.True(Happens(() => Loose == 1, within: 3.5f));
        Assert.True(Happens(() => Loose == 0, within: 6), "It flies away.");
        Assert.True(Happens(() => Loose == 1, within: 10));
        Assert.True(Corner.balloonGuyActor!.Holds(Corner.balloonActor!));
    }

    [Fact]
    public void A_toy_calls_again_and_again_while_it_is_seen()
    {
        List<float> calls = [];
        SceneObject toy = Here.Create("Toy", new Vector3(-3.4f, 1, 0));
        toy.Add<VisibleToCameraWobblePrompt>(it =>
        {
            (it.objOnScreenPoint, it.startSceneEvent) = (toy.Transform, Call);
            it.onInvitationToPlayStart.Call(toy, _ => calls.Add(MathF.Round(Time.Now)));
        });
        Stage.Step();
        float start = MathF.Round(Time.Now);
        Here.Container.Require<ISceneEventsController>().OneShot(Call);
        Stage.Run(20);
        Assert.Equal([start + 7, start + 19], calls);
        toy.Transform.Position = new Vector3(60, 1, 0);
        // At the same gap of 12 seconds a third call would fall at 31, within this run from 20 to
        // 34.
        Stage.Run(14);
        Assert.Equal(2, calls.Count);
    }
}
