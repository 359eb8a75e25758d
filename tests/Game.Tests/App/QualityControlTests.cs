using Quillory.Core;
using static Quillory.Core.QualityControl;

namespace Bravonauts.Tests.App;

public sealed class QualityControlTests : StageTest
{
    [Fact]
    public void The_level_follows_the_pictures_that_are_really_drawn()
    {
        QualityControl.Create();
        Show(200, 1 / 20f);
        Assert.Equal(QualityLevels.Low, QualityLevel);
        Assert.False(CanShowParticles);

        Show(90, 1 / 60f);
        Assert.Equal(QualityLevels.Medium, QualityLevel);
        Stage.Run(30);
        Assert.Equal(QualityLevels.Medium, QualityLevel);
        Assert.Equal(1, Stage.Get<Preferences>().GetInt("QualityLevel"));
    }

    [Fact]
    public void After_600_quiet_pictures_the_level_holds_for_good()
    {
        Stage.Get<Preferences>().SetInt("QualityLevel", 1);
        QualityControl.Create();
        Show(59 + 600, 1 / 60f);
        Assert.Equal((QualityLevels.High, 0), (QualityLevel, Stage.Get<Preferences>().GetInt("LockQuality")));
        Show(1, 1 / 60f);
        Assert.Equal(1, Stage.Get<Preferences>().GetInt("LockQuality"));
        Show(300, 1 / 10f);
        Assert.Equal(QualityLevels.High, QualityLevel);
    }

    [Fact]
    public void A_level_that_is_too_much_is_not_tried_for_ever()
    {
        QualityControl.Create();
        for (int picture = 0; picture < 2000; picture++)
        {
            Show(1, QualityLevel == QualityLevels.Low ? 1 / 60f : 1 / 20f);
        }

        Assert.Equal((QualityLevels.Low, 1), (QualityLevel, Stage.Get<Preferences>().GetInt("LockQuality")));
    }

    [Theory]
    [InlineData(1 / 60f, QualityLevels.High)]
    [InlineData(1 / 20f, QualityLevels.Low)]
    public void After_a_start_on_a_busy_machine_a_later_one_tries_better_levels_once(float secondsOfBetterPictures, QualityLevels expected)
    {
        Stage.Get<Preferences>().SetInt("QualityLevel", 0);
        Stage.Get<Preferences>().SetInt("LockQuality", 1);
        QualityControl.Create();
        int changes = 0;
        for (int picture = 0; picture < 1000; picture++)
        {
            QualityLevels before = QualityLevel;
            Show(1, before == QualityLevels.Low ? 1 / 60f : secondsOfBetterPictures);
            changes += QualityLevel == before ? 0 : 1;
        }

        Assert.Equal((expected, 2), (QualityLevel, changes));
    }

    [Fact]
    public void The_first_scenes_say_nothing_about_play()
    {
        Stage.Scenes.Open(new SceneDefinition("SplashScreens", 1, _ => { }));
        QualityControl.Create();
        Show(200, 1 / 10f);
        Assert.Equal(QualityLevels.High, QualityLevel);
    }

    private void Show(int pictures, float seconds)
    {
        for (int i = 0; i < pictures; i++)
        {
            Stage.Get<Quality>().ReportPicture(seconds);
            Stage.Step();
        }
    }
}
