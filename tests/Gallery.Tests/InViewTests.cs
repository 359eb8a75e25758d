using Bravonauts.InView;
using Bravonauts.Leisure;
using Bravonauts.Places;

namespace Gallery.Tests;

/// <summary>Whoever rests is seen, and a finger reaches him.</summary>
public sealed class InViewTests : GameTest
{
    /// <summary>Neither a finger nor a walker notices a hedge that is only to be seen.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(-3.4f)]
    public void Who_stands_behind_a_hedge_comes_out_and_stays_there(float x)
    {
        AllPlaces.Register(Stage);
        MonoActor pip = null!;
        Scene scene = Stage.Scenes.Open(new SceneDefinition("Hedge", 3, scene =>
        {
            PlaySet.AddTo(scene, Landscape.Meadow.AddTo(scene, width: 16, seed: 1));
            pip = scene.AddFigure(People.Pip, x, 2);
            scene.Create("Hedge", new Vector3(x, 1, 1))
                .Add<MeshRenderer>(it =>
                    (it.mesh, it.SharedMaterial) = (Shapes.Box(new Vector3(3, 2, 0.4f)), new Material("Leaves", Shaders.Plastic)));
        }));
        scene.FindAll<FreeTime>().ForEach(static it => it.Destroy());
        var scenery = new SceneryBefore(scene.Container.Require<Camera>("main"));
        Stage.Run(0.5f);
        Assert.True(scenery.Hides(pip, pip.Place()));
        Assert.True(Happens(() => pip.Has(Traits.Idle) && !scenery.Hides(pip, pip.Place()), within: 10));
        Stage.Run(1);
        Vector3 outside = pip.Place();
        Stage.Run(10);
        Assert.True(Vector3.Distance(pip.Place(), outside) < 0.1f);
    }
}
