/*
 * Checks the budget that bricks, props and characters draw on together. Build adds the service to
 * the scene, and the test then adds, parks and destroys actors and watches what may still come.
 */
using Bravonauts.BrickBuilding;
using Bravonauts.Casting;
using Bravonauts.Tests.Casting;
using static Bravonauts.BrickBuilding.IBuildAndPlaySpawnLimitService;

namespace Bravonauts.Tests.Bricks;

public sealed class SpawnLimitTests : CastingTest
{
    private IBuildAndPlaySpawnLimitService Limit => PlaySet.Container.Require<IBuildAndPlaySpawnLimitService>();

    [Fact]
    public void All_kinds_share_one_budget_and_what_is_parked_costs_nothing()
    {
        for (int i = 0; i < 290; i++)
        {
            AddActor("Brick", default, Traits.Brick);
        }

        ReadOnlyObservableValue<bool> mayComeCharacters = Limit.GetCanSpawnProperty(SpawnType.Character);
        // Asking again gives the same object, whose value changes as actors come and go, so it can
        // be kept and read later.
        Assert.Same(mayComeCharacters, Limit.GetCanSpawnProperty(SpawnType.Character));
        Assert.True(mayComeCharacters.Value);

        MonoActor last = AddActor("Ball", default, Traits.Thing);
        // One ball uses up the room that was left for ten bricks.
        Assert.Equal(0, Limit.CurrentMaximumOfAType(SpawnType.Brick));
        Assert.False(mayComeCharacters.Value);
        last.AddTrait(Traits.Cached);
        Assert.True(mayComeCharacters.Value);
        last.DestroyIt();
        Stage.Step();
        // Parking had already given the ball's share back. Destroying it must not do so again, so
        // the room is ten bricks and no more.
        Assert.Equal(10, Limit.CurrentMaximumOfAType(SpawnType.Brick));
        Assert.Equal(30, Limit.MaximumOfAType(SpawnType.Prop));
    }

    protected override void Build(Scene scene)
    {
        base.Build(scene);
        scene.Create("Budget").Add<BuildAndPlaySpawnLimitService>();
    }
}
