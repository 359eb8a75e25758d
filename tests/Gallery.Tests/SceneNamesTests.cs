/*
 * Passes every registered scene name through AllPlaces.SceneFor and expects the same names back in
 * the same order.
 */
using Bravonauts.Places;

namespace Gallery.Tests;

public sealed class SceneNamesTests : StageTest
{
    [Fact]
    public void Every_scene_opens_by_the_name_under_which_it_is_listed()
    {
        AllPlaces.Register(Stage);
        GalleryScenes.Register(Stage);
        Assert.Equal(Stage.Scenes.Names, Stage.Scenes.Names.Select(AllPlaces.SceneFor));
    }
}
