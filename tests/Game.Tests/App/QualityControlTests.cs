/*
 * Checks how QualityControl adapts the quality level to the time that pictures take, and when it
 * collects garbage. Show feeds it: each round reports one picture's duration and steps the stage
 * once. The level and a lock are kept in Preferences as QualityLevel and LockQuality, which the
 * tests set beforehand to play a later run. QualityControl.Create begins a run, so stored values
 * must be in place before it.
 */
using Quillory.Core;
using static Quillory.Core.QualityControl;

namespace Bravonauts.Tests.App;

public sealed class QualityControlTests : StageTest
{
    [Fact]
    public void The_level_follows_the_pictures_that_are_really_drawn()
    {
        QualityControl.Create();
        // Twenty pictures a second are too slow, and 200 of them are enough to fall from High to
        // Low.
        Show(200, 1 / 20f);
        Assert.Equal(QualityLevels.Low, QualityLevel);
        Assert.False(CanShowParticles);

        Show(90, 1 / 60f);
        Assert.Equal(QualityLevels.Medium, QualityLevel);
        // Time passes here without a reported picture, so the level has nothing to go by and
        // stays.
        Stage.Run(30);
        Assert.Equal(QualityLevels.Medium, QualityLevel);
        Assert.Equal(1, Stage.Get<Preferences>().GetInt("QualityLevel"));
    }

    [Fact]
    public void After_600_quiet_pictures_the_level_holds_for_good()
    {
        Stage.Get<Preferences>().SetInt("QualityLevel", 1);
        QualityControl.Create();
        Stage.Scenes.Open(new SceneDefinition("MainMenu", 2, _ => { }));
        // Even 2000 smooth pictures in the main menu don't lock the level.
        Show(2000, 1 / 60f);
        Assert.Equal(0, Stage.Get<Preferences>().GetInt("LockQuality"));
        // Puts the level back to Medium, so that the count in the next scene starts from a known
        // level.
        Stage.Get<Quality>().Level = 1;
        Stage.Scenes.Open(new SceneDefinition("Place", 4, _ => { }));
        // The limit is met exactly: after 659 pictures the level has risen to High but is not
        // locked, and the 660th locks it.
        Show(59 + 600, 1 / 60f);
        Assert.Equal((QualityLevels.High, 0), (QualityLevel, Stage.Get<Preferences>().GetInt("LockQuality")));
        Show(1, 1 / 60f);
        Assert.Equal(1, Stage.Get<Preferences>().GetInt("LockQuality"));
        // Once locked, even ten pictures a second no longer lower the level.
        Show(300, 1 / 10f);
        Assert.Equal(QualityLevels.High, QualityLevel);
    }

    [Fact]
    public void A_level_that_is_too_much_is_not_tried_for_ever_but_in_the_next_run()
    {
        QualityControl.Create();
        for (int picture = 0; picture < 2000; picture++)
        {
            // Low runs smoothly and anything higher is slow, which tempts the control to climb and
            // fall without end. It has to settle on Low, yet without the stored lock.
            Show(1, QualityLevel == QualityLevels.Low ? 1 / 60f : 1 / 20f);
        }

        Assert.Equal((QualityLevels.Low, 0), (QualityLevel, Stage.Get<Preferences>().GetInt("LockQuality")));
        // A new run forgets the failed attempts and may climb again.
        QualityControl.Create();
        Show(200, 1 / 60f);
        Assert.Equal(QualityLevels.High, QualityLevel);
    }

    [Fact]
    public void A_level_that_once_held_is_kept_in_later_runs()
    {
        Stage.Get<Preferences>().SetInt("QualityLevel", 1);
        Stage.Get<Preferences>().SetInt("LockQuality", 1);
        QualityControl.Create();
        Show(200, 1 / 60f);
        Show(200, 1 / 10f);
        Assert.Equal(QualityLevels.Medium, QualityLevel);
    }

    [Fact]
    public void Garbage_is_collected_every_30_seconds_and_sooner_on_request()
    {
        QualityControl control = Scene.Create("Control").Add<QualityControl>();
        control.StartRoutine(control.CollectRegularly());
        List<int> collections = [];
        for (int second = 1; second <= 80; second++)
        {
            // Cleared each second, so that a message found below belongs to this second.
            Messages.Clear();
            Stage.Run(1);
            if (Messages.Exists(static message => message.Text == "[GarbageCollector Info] Collecting garbage..."))
            {
                collections.Add(second);
            }

            switch (second)
            {
                case 40:
                    ForceGarbageCollection("the child has built a lot");
                    break;
                case 50:
                    ForceGarbageCollectionImmediate("and more");
                    break;
                case 60:
                    control.DidReceiveMemoryWarning("full");
                    break;
            }
        }

        // The first comes after 30 seconds. The request at 40 is met at 43, the immediate one at
        // 50 and the memory warning at 60 within a second. Each collection starts the wait anew:
        // none follows at 60 or 73, and after 61 the next would be due at 91, past the end.
        Assert.Equal([30, 43, 51, 61], collections);
    }

    [Fact]
    public void The_first_scenes_say_nothing_about_play()
    {
        Stage.Scenes.Open(new SceneDefinition("SplashScreens", 1, _ => { }));
        QualityControl.Create();
        Show(200, 1 / 10f);
        // Slow pictures in the splash scene are not counted, so the level remains High.
        Assert.Equal(QualityLevels.High, QualityLevel);
    }

    private void Show(int pictures, float seconds)
    {
        for (int i = 0; i < pictures; i++)
        {
            // The duration is reported before the step, so the step already sees it.
            Stage.Get<Quality>().ReportPicture(seconds);
            Stage.Step();
        }
    }
}
