/*
 * Brings the hero to the maze stand and watches the cook and her sweet machine. The constructor
 * does the walking and waits until the stand's activity has taken him over, so both tests start
 * there. The animator flag isBrushing serves as the sign that she is at her work.
 */
using Bravonauts.Places.Street;
using quillory.prototyping;

namespace Bravonauts.Places.Tests;

/// <summary>Around the maze stand somebody makes sweets.</summary>
public sealed class SweetShopTests : PlaceTest
{
    public SweetShopTests()
    {
        Stage.Scenes.Open("StarbraveHelpsOut");
        Stage.Run(8);
        Starbrave hero = Starbrave.Instance!;
        hero.GoToDestination(MazeActivityController.Instance!.floorMarkRef!.Position);
        Assert.True(Happens(() => hero.CurrentActivity == MazeActivityController.Instance, within: 40));
        Stage.Run(6);
    }

    [Fact]
    public void A_sweet_hops_into_the_chocolate_and_the_cook_is_glad()
    {
        Civilian cook = Here.FindAll<Confectioner>().Single().Get<Civilian>()!;
        Assert.True(cook.Animator.GetBool("isBrushing"));
        Finger.Tap(Here.Find("Sweet machine")!);
        Assert.Single(Here.FindAll<HoppingSweet>());
        // She stops brushing when the sweet has arrived, so none may be left at that moment, and
        // she must take up the brush again afterwards.
        Assert.True(Happens(() => !cook.Animator.GetBool("isBrushing"), within: 3));
        Assert.Empty(Here.FindAll<HoppingSweet>());
        Assert.True(Happens(() => cook.Animator.GetBool("isBrushing"), within: 4));

        // The sweet is looked up after the wait, because the chained call before it runs first. A
        // tap on it while it hops makes it vanish at once.
        Finger.Tap(Here.Find("Sweet machine")!).Wait(0.9f).Tap(Here.FindAll<HoppingSweet>().Single().SceneObject);
        Assert.Empty(Here.FindAll<HoppingSweet>());
    }

    [Fact]
    public void The_cook_finds_back_to_her_kettle_from_wherever_she_is_put()
    {
        Confectioner cook = Here.FindAll<Confectioner>().Single();
        foreach (float x in (float[])[0.1f, 0.6f, 0.95f])
        {
            Finger.Drag(cook.SceneObject, Spot.Viewport(x, 0.2f), 0.5f);
            // Makes sure that the drag really moved her; otherwise the check for her return would
            // pass without a step.
            Assert.True(Vector3.Distance(cook.Transform.Position, cook.place) > 1);
            // Both must hold at the same moment: near her place and brushing.
            Assert.True(Happens(() => Vector3.Distance(cook.Transform.Position, cook.place) < 0.3f
                && cook.Get<Civilian>()!.Animator.GetBool("isBrushing"), within: 20));
        }
    }
}
