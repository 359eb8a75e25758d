/*
 * Checks finding resources by path and loading templates. The first load of a path is pending
 * until the stage steps, a repeated one is done at once, and a failed one tells of it in Error.
 */
using R3;

namespace Engine.Tests.Assets;

public sealed class TemplateTests : StageTest
{
    [Fact]
    public void A_folder_lists_only_the_newest_of_each_path()
    {
        var resources = Stage.Get<Resources>();
        resources.Add("Words/a", "old");
        resources.Add("Words/b", "other");
        resources.Add("Words/a", "new");
        // The second "Words/a" takes the place of the first and still comes before "Words/b".
        Assert.Equal(["new", "other"], resources.GetAll<string>("Words"));
    }

    [Fact]
    public void A_template_arrives_some_frames_later_and_then_at_once_and_a_missing_one_is_told()
    {
        Stage.Get<Resources>().Add("Props/Cup", () => new SceneObject("Cup"));
        var arrived = new List<string?>();

        TemplateLoad first = Stage.Get<Templates>().Load(new TemplateReference("Props/Cup"));
        first.Ended.Subscribe(load => arrived.Add(load.Template?.Name));
        Assert.False(first.IsDone);
        Stage.Step();
        Assert.Equal(["Cup"], arrived);
        // Whoever subscribes after the end is still told, at once and without another step.
        first.Ended.Subscribe(load => arrived.Add("late"));
        Assert.Equal(["Cup", "late"], arrived);
        Assert.True(Stage.Get<Templates>().Load(new TemplateReference("Props/Cup")).IsDone);

        TemplateLoad missing = Stage.Get<Templates>().Load(new TemplateReference("Props/Moon"));
        Stage.Step();
        Assert.Contains("Props/Moon", missing.Error);
    }
}
