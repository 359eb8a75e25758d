/*
 * Tests structures that assemble themselves from bricks on a wall, with the one named House as the
 * main subject. Most tests first run the stage for 3 seconds so that the initial build is
 * complete, then destroy, rebuild or obstruct the house and compare the bricks in the plot with
 * the structure's own list. The house is looked up in the constructor, which xUnit calls anew for
 * each test.
 */
using Bravonauts.BrickBuilding;
using R3;

namespace Gallery.Tests;

public sealed class StructuresPlotTests : PlaygroundTest
{
    private readonly BapStructure house;

    public StructuresPlotTests() : base("Structures") => house = Plot.FindAll<BapStructure>().Single(it => it.SceneObject.Name == "House");

    /// <summary>
    /// Searches the plot again at each access and skips bricks without a rigidbody, so counts taken
    /// before and after a step can differ.
    /// </summary>
    private List<BuildYourOwnBrick> Bricks => [.. Plot.FindAll<BuildYourOwnBrick>().Where(brick => brick.brickRigidbody != null)];

    [Fact]
    public void Structures_build_themselves_on_the_wall_and_hold()
    {
        Assert.False(house.IsBuilt.Value);
        // Asked for before the stage has run, a build is refused even though the house is not
        // built yet.
        Assert.False(house.BuildStructure());
        Stage.Run(3);
        Assert.All(Plot.FindAll<BapStructure>(), structure => Assert.True(structure.IsBuilt.Value));
        Assert.Equal(Plot.FindAll<BapStructure>().Sum(structure => structure.bricks.Count), Bricks.Count);
        Assert.All(Bricks, brick => Assert.True(brick.IsPeggedAndNotDragging.Value && brick.brickRigidbody!.isKinematic));
    }

    [Fact]
    public void The_board_sweeps_a_structure_away_for_good()
    {
        Stage.Run(3);
        int all = Bricks.Count;
        SceneObject board = Plot.Find("House board")!;
        // The subscription has to be in place before the board is pressed, or the sounds of the
        // first bricks coming off would be missed.
        int unclicked = 0;
        using IDisposable listening =
            Stage.Get<SoundSystem>().Started.Where(sound => sound.Clip.Name.Contains("peg_off")).Subscribe(_ => unclicked++);
        board.Get<TouchInputComponent>()!.ForcePointerDown(new PointerData());
        Stage.Run(3);
        Assert.True(unclicked > 0);
        Assert.Equal(all - house.bricks.Count, Bricks.Count);
        Assert.False(house.IsBuilt.Value);
        board.Get<TouchInputComponent>()!.ForcePointerDown(new PointerData());
        Stage.Run(3);
        // A second press must not bring the house back, so the count stays lower by exactly the
        // house's bricks.
        Assert.Equal(all - house.bricks.Count, Bricks.Count);
    }

    [Fact]
    public void Others_may_bring_their_own_way_of_coming_and_going()
    {
        Stage.Run(3);
        BapStructureNoBuildAnimation atOnce = house.SceneObject.Add<BapStructureNoBuildAnimation>();
        // The bricks are collected before the destruction, because the mappings refer to new ones
        // after the rebuild.
        List<BuildYourOwnBrick> own = [.. house.bricks.Select(static mapping => mapping.Brick!)];
        Assert.True(house.DestroyStructure(atOnce));
        // Only 0.15 seconds are allowed here, against the 3 given to the usual animation, so the
        // passed one must really have been used.
        Stage.Run(0.15f);
        Assert.All(own, static brick => Assert.False(brick.Exists()));
        Assert.True(house.BuildStructure(atOnce));
        Stage.Run(0.15f);
        Assert.True(house.IsBuilt.Value);
        Assert.All(house.bricks, static mapping => Assert.True(mapping.Brick!.IsPeggedAndNotDragging.Value));
    }

    [Fact]
    public void What_finds_its_place_taken_lies_before_the_wall()
    {
        Stage.Run(3);
        BuildYourOwnController wall = house.byoController!;
        wall.ButtonClicked_Hoover(2);
        Stage.Run(3);
        BrickCoordMapping taken = house.bricks[0];
        // A foreign brick of the same kind is set at the coordinates of the house's first brick
        // while the house is still away from the wall.
        BuildYourOwnBrick brick = wall.MakeBrick(taken.brick!, default);
        wall.Build(brick, taken.coords);
        house.DestroyStructure();
        Assert.True(house.BuildStructure());
        Stage.Run(5);
        // The foreign brick keeps its place, and at least one brick of the house ends up unpegged,
        // more than 0.5 in front of the wall.
        Assert.True(brick.IsPeggedAndNotDragging.Value);
        List<BuildYourOwnBrick> loose = Bricks.FindAll(other => !other.CurrentlyPegging);
        Assert.NotEmpty(loose);
        Assert.All(loose, other =>
            Assert.True(other.Transform.Position.Z < wall.unpeggedParent.Position.Z - 0.5f,
                $"{other.SceneObject.Name} at {other.Transform.Position}"));
    }
}
