/*
 * Steers the three heroes of the winter scene by finger or by direct calls, then lets time pass
 * until position, activity or animation state is as expected. The base class opens the scene and
 * waits for the heroes to gather, so a test begins with them at hand. Where a hero has to be at
 * rest, IsFree is joined with a height under 0.05, because an idle hero may still stand on
 * something higher.
 */
using Bravonauts.Places.WinterFun;
using quillory.prototyping_V2;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>The heroes of winter fun go where a finger lies, each in its own manner, and all of them belong where the picture is.</summary>
public sealed class WinterHeroesTests : WinterFunTest
{
    /// <summary>
    /// The sides are right, left, right, so the second and third leader set out from the far end
    /// and cross the middle on their way.
    /// </summary>
    [Fact]
    public void Whoever_was_touched_last_leads_the_others_from_area_to_area()
    {
        // Filled by HasCome while it is polled, so it also holds the areas a leader only passes
        // through.
        HashSet<ActivityController?> met = [];
        foreach ((WinterHero hero, int side) in ((WinterHero, int)[])[(Starbrave, 1), (Thudd, -1), (Voltan, 1)])
        {
            Finger.Tap(hero);
            // 0.5 ± 0.42 puts the finger at 0.92 or 0.08 of the width, close to the lower edge. It
            // stays down until the leader is past 20 on that side.
            Finger.Down(Spot.Viewport(0.5f + side * 0.42f, 0.02f));
            Assert.True(Happens(() => HasCome(hero, side), within: 60), $"{hero} {hero.Transform.Position}");
            Finger.Up();
            // The leader arrives first; the others get five seconds to catch up before picture and
            // activity are compared.
            Stage.Run(5);
            Assert.All(Heroes, other => Assert.True(IsInPicture(other), $"{other} {other.Transform.Position}"));
            Assert.All(Heroes, other => Assert.Equal(hero.CurrentActivity, other.CurrentActivity));
        }

        Assert.True(met.Count == 3, string.Join(" ", met));

        bool HasCome(WinterHero hero, int side)
        {
            met.Add(hero.CurrentActivity);
            return side * hero.Transform.Position.X > 20;
        }
    }

    [Fact]
    public void Nothing_that_a_hero_is_in_the_middle_of_keeps_him_from_coming_along()
    {
        // One in the air, one who leaps, and one whose shield is out.
        Voltan.FlyToDestination(new Vector3(-6, 3, 0), isDestinationGrounded: false);
        Stage.Run(3);
        Thudd.GoToDestination(new Vector3(-8, 0, -1), minRunningDistance: 0);
        Starbrave.ProduceShield();
        Stage.Run(0.9f);
        Starbrave.ThrowShield();
        // Starbrave is put at 21 while the other two were sent to -6 and -8, so they have a long
        // way to come once he is made the active one.
        Starbrave.StandAt(new Vector3(21, 0, -1));
        Floor.SetActiveBrickling(Starbrave);

        // Who has come doesn't wait for the rest, and may stand on the snow hill already.
        Assert.All(Heroes, hero =>
            Assert.True(Happens(() => IsInPicture(hero)
                && (hero.ConnectivityAgent.HasClicked || (IsFree(hero) && hero.Transform.Position.Y < 0.05f)), within: 20),
                $"{hero} {hero.Transform.Position}"));
        Assert.True(Happens(() => !Starbrave.FlyingShield.SceneObject.ActiveSelf, within: 5));
    }

    [Fact]
    public void Whoever_is_sent_out_into_the_far_snow_stops_where_he_can_stand()
    {
        foreach (WinterHero hero in Heroes)
        {
            hero.GoToDestination(new Vector3(-30.5f, 0, 2.8f));
            Assert.True(Happens(() => hero.Transform.Position.X < -20 && IsFree(hero) && hero.Transform.Position.Y < 0.05f, within: 30),
                $"{hero} {hero.Transform.Position}");
            // The target itself needn't be reachable. What counts is that walkable ground lies
            // within 0.5 of where he stopped.
            Assert.True(Stage.Get<NavigationWorld>().TryFindNearest(hero.Transform.Position, 0.5f, out _), $"{hero} {hero.Transform.Position}");
        }
    }

    [Fact]
    public void Each_says_in_a_voice_of_his_own_what_amazes_and_what_annoys_him()
    {
        List<(string Clip, Transform? Origin)> said = [];
        using IDisposable listening = Stage.Get<SoundSystem>().Started.Subscribe(sound => said.Add((sound.Clip.Name, sound.Origin)));
        // Shared by both moods and all heroes: Add answers false for a clip heard before, so the
        // six reactions need six different clips.
        HashSet<string> words = [];
        foreach (Action<WinterHero> mood in (Action<WinterHero>[])[static hero => hero.ValorixAt(default), static hero => hero.NegativeReaction()])
        {
            foreach (WinterHero hero in Heroes)
            {
                said.Clear();
                mood(hero);
                Stage.Run(0.1f);
                // The origin is compared first, so a sound from elsewhere never enters the set of
                // words.
                Assert.Contains(said, word => word.Origin == hero.Transform && words.Add(word.Clip));
                Stage.Run(3);
            }
        }
    }

    [Fact]
    public void For_each_star_that_a_finger_sends_off_there_is_a_new_one()
    {
        StarTappable star = Here.FindAll<StarTappable>().First(one => ScreenPlaces.TryFindTouchable(one.SceneObject, out _));
        // The second round proves that the star which came back can be tapped like the first.
        for (int round = 0; round < 2; round++)
        {
            Finger.Tap(star.SceneObject);
            Assert.False(star.spriteRenderer!.Enabled);
            Assert.True(Happens(() => star.spriteRenderer.Enabled, within: 9));
        }
    }

    [Fact]
    public void Dropped_from_the_air_each_comes_down_in_its_own_way_and_can_be_had_again()
    {
        foreach (WinterHero hero in Heroes)
        {
            for (int round = 0; round < 2; round++)
            {
                // The rounds lift him at 0.45 and 0.55 of the width, and the second grip works
                // only if he can be touched again after his fall.
                Finger.Down(hero).MoveTo(Spot.Viewport(0.45f + 0.1f * round, 0.8f), 0.5f);
                Assert.True(hero.IsInAir);
                Finger.Up();
                Assert.True(Happens(() => IsFree(hero) && hero.Transform.Position.Y < 0.05f, within: 6), $"{hero} {hero.Transform.Position}");
            }
        }
    }
}
