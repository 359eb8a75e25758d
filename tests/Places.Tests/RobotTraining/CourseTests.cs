/*
 * Runs the obstacle course by finger alone for the most part: a hero is chosen at the booth,
 * fetches a wished-for thing and hands it to whoever wished for it. Nearly all tests begin with
 * Choose, because the wishers appear after it and Hero can be read once a single hero is out.
 * Press then brings an actor into reach and taps it, and Hero.Holds or the mission state shows the
 * outcome. The remaining tests cover flying, the way back into the booth and the slide's arms.
 */
using Bravonauts.Places.RobotTraining;

namespace Bravonauts.Places.Tests;

/// <summary>The course, run by every hero: each wish is fetched and handed over, and then there are new ones.</summary>
public sealed class CourseTests : PlaceTest
{
    private readonly Scene scene;

    public CourseTests()
    {
        scene = Stage.Scenes.Open(SceneName.ValorixTrainingDayTwo_ObstacleCourse);
        Stage.Run(1.5f);
    }

    /// <summary>
    /// Throws unless exactly one hero is there. After the booth's call three carry the trait, so it
    /// must not be read then.
    /// </summary>
    private MonoActor Hero => scene.FindAll<MonoActor>().Single(static actor => actor.Has(Traits.Hero));

    private ObstacleCourseMissionGiverActivity[] Wishers => [.. scene.FindAll<ObstacleCourseMissionGiverActivity>()];

    [Theory]
    [InlineData("Kippo", 0)]
    [InlineData("Thudd", 1)]
    [InlineData("Voltan", 2)]
    public void Every_hero_fulfils_all_wishes_and_then_there_are_new_ones(string name, int turns)
    {
        Assert.Empty(Wishers);
        Choose(turns);
        Assert.StartsWith(name, Hero.SceneObject.Name, StringComparison.Ordinal);
        // Kept, because Wishers searches the scene anew: the old missions must still be counted,
        // and told apart from the new ones, at the end.
        ObstacleCourseMissionGiverActivity[] first = Wishers;
        Assert.Equal(3, first.Length);
        foreach (MonoActor wisher in first.Select(static one => one.Giver).ToArray())
        {
            int left = Left(first);
            // Copied to an array, so that the loop does not depend on a scene that changes while
            // wishes are handed over.
            foreach (MonoActor wish in scene.FindAll<MonoActor>().Where(static actor => actor.Has(Traits.Objective)).ToArray())
            {
                Press(wish);
                Assert.True(Happens(() => Hero.Holds(wish), within: 12), $"{name} has fetched {wish.Name} and is at {Hero.Place()}; it is at {wish.Place("default")}, with {scene.Container.Require<ICastingService>().GetActorOwner(wish)}. {Hero.TraitInfo}");
                Stage.Run(2.5f);
                Press(wisher);
                if (Happens(() => Left(first) < left, within: 14))
                {
                    break;
                }

                // It was for somebody else, who is glad of it now.
                foreach (MonoActor other in first.Select(static one => one.Giver).Where(giver => giver != wisher).ToArray())
                {
                    Press(other);
                    if (Happens(() => Left(first) < left, within: 14))
                    {
                        // Lowered so that the next thing has to bring a further drop. With 3 left,
                        // a wish taken by somebody else leaves 2; if this stayed at 3, the next
                        // wait would see 2 < 3 at once and leave the loop before this wisher was
                        // served.
                        left = Left(first);
                        break;
                    }
                }
            }
        }

        Assert.Equal(0, Left(first));
        Assert.True(Happens(() => Wishers.Length == 3 && !Wishers.Intersect(first).Any(), within: 12), "New wishes have come.");
    }

    [Fact]
    public void Only_its_call_opens_the_booth_again_for_another_hero()
    {
        Choose(turns: 0);
        Stage.Run(4);
        Finger.Tap(scene.Find("Booth arrow to the left")!);
        Stage.Run(6);
        // Reading Hero is part of the check: it would throw if the arrow had brought other heroes
        // back.
        Assert.True(Hero.Has(Traits.Idle), "The arrows rest as long as the hero is out.");
        Finger.Tap(scene.Find("Booth call")!);
        Assert.True(Happens(() => scene.FindAll<MonoActor>().Count(static actor => actor.Has(Traits.Hero)) == 3, within: 8));
        Stage.Run(1);
        Choose(turns: 1);
        Assert.StartsWith("Thudd", Hero.SceneObject.Name, StringComparison.Ordinal);
    }

    [Fact]
    public void Who_has_got_his_wish_keeps_it()
    {
        Choose(turns: 0);
        ObstacleCourseMissionGiverActivity first = Wishers.MinBy(static wisher => wisher.Giver.Place().X)!;
        MonoActor wish = first.Objective!;
        Press(wish);
        Assert.True(Happens(() => Hero.Holds(wish), within: 12));
        Stage.Run(2.5f);
        Press(first.Giver);
        Assert.True(Happens(() => first.CurrentMissionState.Value == MissionState.Complete, within: 14));
        Finger.Drag(wish.SceneObject, Spot.Viewport(0.2f, 0.3f), 0.4f);
        Assert.True(first.Giver.Holds(wish), "It is his.");
    }

    [Fact]
    public void Who_flies_up_with_a_wish_keeps_it_and_stays_wholly_in_the_picture()
    {
        Choose(turns: 2);
        MonoActor wish = scene.FindAll<MonoActor>().First(static actor => actor.Has(Traits.Objective));
        Press(wish);
        Assert.True(Happens(() => Hero.Holds(wish), within: 12));
        Stage.Run(2.5f);
        Finger.Tap(Spot.Viewport(0.75f, 0.95f));
        Stage.Run(3);
        Assert.True(Hero.Has(Traits.Flying));
        Assert.True(Hero.Holds(wish));
        // Measured 2 above his place, near the top of his figure: it must be high in the picture,
        // yet at most 0.02 beyond the upper edge.
        Assert.InRange(scene.Container.Require<Camera>("main").WorldToViewport(Hero.Place() + new Vector3(0, 2, 0)).Y, 0.8f, 1.02f);
    }

    /// <summary>Whoever stands nearer, and wishes for something else.</summary>
    [Fact]
    public void A_tap_on_the_hero_sends_him_to_who_wishes_for_what_he_holds()
    {
        Choose(turns: 0);
        ObstacleCourseMissionGiverActivity[] wishers = [.. Wishers.OrderBy(static wisher => wisher.Giver.Place().X)];
        Press(wishers[0].Objective!);
        Assert.True(Happens(() => Hero.Holds(wishers[0].Objective!), within: 12));
        Stage.Run(2.5f);
        // At 0.7 of the way he stands nearer to the wrong wisher: with givers at X 0 and 10 he is
        // at 7, so 7 from the one who wants the thing and 3 from the other.
        Vector3 between = Vector3.Lerp(wishers[0].Giver.Place(), wishers[1].Giver.Place(), 0.7f) with { Z = -3 };
        Hero.GetActorComponent<IAnchoringComponent>()!.SetPosition(between, "base");
        Stage.Run(2);
        Finger.Tap(Hero.SceneObject);
        Assert.True(Happens(() => wishers[0].CurrentMissionState.Value == MissionState.Complete, within: 12));
    }

    /// <summary>Who waits for it is out of the picture.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whether_she_taps_him_or_somebody_with_another_wish_the_hero_brings_what_he_holds_to_its_owner(bool isHeroTapped)
    {
        Choose(turns: 0);
        ObstacleCourseMissionGiverActivity[] wishers = [.. Wishers.OrderBy(static wisher => wisher.Giver.Place().X)];
        MonoActor wish = wishers[0].Objective!;
        // Laid far along the course before he fetches it, so that the leftmost wisher is out of
        // the picture once he holds it.
        wish.Transform.Position = wish.Transform.Position with { X = 19 };
        Press(wish);
        Assert.True(Happens(() => Hero.Holds(wish), within: 12));
        Stage.Run(2.5f);
        Assert.False(wishers[0].Giver.IsSeenBy(scene.Container.Require<Camera>("main")));
        Finger.Tap((isHeroTapped ? Hero : wishers[2].Giver).SceneObject);
        Assert.True(Happens(() => wishers[0].CurrentMissionState.Value == MissionState.Complete, within: 20));
    }

    [Theory]
    [InlineData(0.01f, 0.5f)]
    [InlineData(0.99f, 0.3f)]
    [InlineData(0.5f, 0.02f)]
    public void Who_flies_after_a_finger_stays_above_the_ground_and_in_the_picture(float x, float y)
    {
        Choose(turns: 2);
        Camera camera = scene.Container.Require<Camera>("main");
        // The finger stays down after the move, so he goes on following it during the eight
        // checks.
        Finger.Down(Spot.Viewport(0.6f, 0.93f)).MoveTo(Spot.Viewport(x, y), 0.5f);
        for (int i = 0; i < 8; i++)
        {
            Finger.Wait(0.5f);
            Vector3 place = Hero.Place();
            Assert.True(Hero.Has(Traits.Flying) && place.Y > -0.5f && camera.WorldToViewport(place).X is > -0.2f and < 1.2f, $"{place}");
        }
    }

    [Fact]
    public void Nobody_takes_a_hero_away_who_is_on_his_way_back_into_the_booth()
    {
        Choose(turns: 0);
        Finger.Tap(Spot.Viewport(0.9f, 0.15f));
        Stage.Run(3);
        // Held in a variable, because Hero throws as soon as three heroes are there again.
        MonoActor hero = Hero;
        Finger.Tap(scene.Find("Booth call")!);
        Stage.Run(0.2f);
        Finger.Drag(hero.SceneObject, Spot.Viewport(0.9f, 0.5f), 0.5f);
        Assert.True(Happens(() => scene.FindAll<MonoActor>().Count(static actor => actor.Has(Traits.Hero)) == 3, within: 8));
        Stage.Run(3);
        Assert.Equal(scene.Find("Heroes' booth")!.Transform.Position.X, hero.Place().X, 0.2f);
        Assert.True(hero.Has(Traits.Waiting));
    }

    [Theory]
    [InlineData("Barrier")]
    [InlineData("Switch")]
    public void What_the_slide_does_is_seen_on_its_arms(string name)
    {
        Transform arm = Here.Find(name)!.Transform;
        Quaternion before = arm.LocalRotation;
        for (int tap = 1; tap <= 2; tap++)
        {
            arm.Get<SlideGate>()!.ToggleSlideGate();
            Stage.Run(0.6f);
            // The first toggle must turn the arm by more than 20, and the second must bring it
            // back to within 20 of where it began.
            Assert.Equal(tap == 1, Rotations.Angle(before, arm.LocalRotation) > 20);
        }
    }

    private static int Left(ObstacleCourseMissionGiverActivity[] wishers) =>
        wishers.Count(static wisher => wisher.CurrentMissionState.Value == MissionState.Incomplete);

    /// <summary>
    /// The right arrow moves on by one hero per tap, so 0 turns give Kippo, 1 Thudd and 2 Voltan.
    /// Callers read Hero and Wishers straight afterwards, so the last wait belongs to the choice.
    /// </summary>
    private void Choose(int turns)
    {
        for (int i = 0; i < turns; i++)
        {
            Finger.Tap(scene.Find("Booth arrow to the right")!);
            Stage.Run(0.8f);
        }

        Finger.Tap(scene.Find("Choice of a hero")!);
        Stage.Run(4);
    }

    /// <summary>Wherever it is on the long course: the hero goes on until one sees it.</summary>
    private void Press(MonoActor actor)
    {
        Camera camera = scene.Container.Require<Camera>("main");
        for (int i = 0; i < 12; i++)
        {
            float x = camera.WorldToViewport(actor.Place("default")).X;
            // The outer 8 percent on either side count as out of reach, so that the tap does not
            // land on the very edge.
            if (x is > 0.08f and < 0.92f)
            {
                Finger.Tap(actor.SceneObject);
                return;
            }

            // Little ones on the ground answer a touch themselves.
            float aside = 0.46f - i % 3 * 0.04f;
            // Sends the hero towards the side where the actor is. The spot changes from try to
            // try: for one on the left, X is 0.04, 0.08, 0.12 and then 0.04 again, while Y
            // alternates between 0.12 and 0.18, so a spot where something else takes the touch is
            // not tapped twice running.
            Finger.Tap(Spot.Viewport(x < 0.5f ? 0.5f - aside : 0.5f + aside, 0.12f + i % 2 * 0.06f));
            Stage.Run(3);
        }

        Assert.Fail($"{actor.Name} at {actor.Place("default")} is out of reach for {Hero.Name} at {Hero.Place()}, {Hero.TraitInfo}; the camera is at {camera.Transform.Position}.");
    }
}
