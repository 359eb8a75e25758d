using Bravonauts.BrickBuilding;
using Bravonauts.Casting;
using R3;

namespace Gallery;

/// <summary>A wall to build on, and before it one of each brick that does something when it is tapped.</summary>
internal static class SpecialBricksPlot
{
    public static void Build(Plot plot)
    {
        BuildYourOwnController wall = BrickWall.AddTo<BuildYourOwnController>(plot.Scene, plot.Services, plot.At(0, 1), plates: 3, Bright.Leaf);

        // The boom box among them needs it. Drawers on another plot bring one, too.
        if (plot.Services.Get<GhettoBlasterController>() == null)
        {
            plot.Services.Add<GhettoBlasterController>();
        }

        plot.Scene.Create("Special bricks").Add<LaidOut>(it => (it.wall, it.first) = (wall, plot.At(-5, 0.2f, 0.2f)));
    }

    private sealed class LaidOut : Component
    {
        private const float Apart = 1.6f;

        public BuildYourOwnController? wall;
        public Vector3 first;

        [Inject]
        private readonly ICastingService castingService = null!;

        protected override void OnStart() => After.Frames().Subscribe(_ =>
        {
            foreach ((int number, SceneObject template) in SpecialBricks.All.Index())
            {
                BuildYourOwnBrick brick = wall!.MakeBrick(template, default);
                brick.Get<ByoActorComponent>()!.Setup(castingService);
                brick.SetPosition(first + new Vector3(number * Apart, 0, 0));
                brick.Drop();
            }
        }).AddTo(this);
    }
}
