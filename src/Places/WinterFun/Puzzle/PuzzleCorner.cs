/*
 * Builds the puzzle place of the winter world and wires it to its controller. AddTo creates the
 * PuzzlesWorkshopActivityController first and then fills its references: table, stools, children,
 * lights, switch and jigsaw. The models above it are recipes shared as static fields, and their
 * places are offsets from WinterFunPlan.PuzzleTable. Two small components at the end pass a finger
 * on: CallsGuest asks the controller for a hero, SwitchesLights turns the strings of lights on or
 * off. The controller's OnStart reads these references, so they have to be set before it runs.
 */
using Bravonauts.Jigsaw;

namespace Bravonauts.Places.WinterFun;

/// <summary>A table full of pieces under strings of lights, with a tree as high as a house.</summary>
internal static class PuzzleCorner
{
    private static readonly Vector3 TablePlace = WinterFunPlan.PuzzleTable.At(-0.6f, 0.5f);
    private static readonly Vector3 TreePlace = WinterFunPlan.PuzzleTable.At(5, 5.6f);
    private static readonly Vector3 SwitchPlace = WinterFunPlan.PuzzleTable.At(3.6f, 1.8f);
    /// <summary>
    /// Static fields are set in the order of the text, so this stands above Table, whose recipe
    /// reads it.
    /// </summary>
    private static readonly Color[] PieceColors = [WinterFunLook.Cherry, WinterFunLook.Gold, Bright.Sky, Bright.Leaf, Bright.Pink];

    private static readonly Model Table = new("Puzzle table", make =>
    {
        make.Can(0.16f, 0.6f, default, WinterFunLook.Wood);
        make.Can(0.5f, 0.08f, default, WinterFunLook.Wood);
        make.Can(1.15f, 0.1f, new Vector3(0, 0.6f, 0), WinterFunLook.Wood, round: 0.04f);
        make.Block(new Vector3(1.1f, 0.02f, 0.8f), new Vector3(0, 0.7f, 0), WinterFunLook.Cream, round: 0.005f);
        // A fixed seed keeps the scatter the same each time. One more draw, or one fewer, shifts
        // the pieces that come after it.
        var dice = new RandomSource(7);
        for (int i = 0; i < 18; i++)
        {
            // The first 8 of 18 pieces lie straight in a grid of 4 by 2, the other 10 are strewn
            // about and turned. Piece 5 is in column 1 and row 1, which gives x = -0.13 and z =
            // 0.13; i / 4 has to stay a whole-number division for that.
            bool isPlaced = i < 8;
            Vector3 place = isPlaced
                ? new Vector3((i % 4 - 1.5f) * 0.26f, 0.725f, (i / 4 - 0.5f) * 0.26f)
                : new Vector3(dice.Range(-0.9f, 0.9f), 0.725f, dice.Range(-0.75f, 0.75f));
            make.Within(place, new Vector3(0, isPlaced ? 0 : dice.Range(0f, 360f), 0), () =>
            {
                // Five colours go round in turn: piece 7 takes index 2, Bright.Sky. The knob below
                // uses the same index so that it matches its piece.
                make.Block(new Vector3(0.2f, 0.03f, 0.2f), default, PieceColors[i % PieceColors.Length], round: 0.01f);
                make.Ball(new Vector3(0.05f, 0.02f, 0.05f), new Vector3(0.12f, 0.015f, 0), PieceColors[i % PieceColors.Length]);
            });
        }

        make.Obstacle(new Vector3(1.7f, 0.7f, 1.7f), default);
    });

    private static readonly Model Tree = new("Great tree", make =>
    {
        make.Finish = Finish.Dull;
        make.Can(0.26f, 0.9f, default, Calm.Bark);
        // Five tiers shrink from radius 2 to 0.56 and start at heights from 0.7 to 4.5. They are
        // 0.95 apart but 1.35 high, so each reaches into the next and no trunk shows between them.
        for (int i = 0; i < 5; i++)
        {
            float radius = 2 - i * 0.36f;
            float y = 0.7f + i * 0.95f;
            make.Turned([new(0, 0), new(radius, 0), new(radius * 0.35f, 1.3f), new(0, 1.35f)], new Vector3(0, y, 0),
                WinterFunLook.Pine, round: 0.1f, sides: 22);
            // Snow lies on each tier as a smaller cone, 0.06 higher and 0.72 as wide at its rim,
            // so a green edge stays visible.
            make.Turned([new(0, 0), new(radius * 0.72f, 0.35f), new(radius * 0.36f, 1.3f), new(0, 1.4f)], new Vector3(0, y + 0.06f, 0),
                Color.White, round: 0.08f, sides: 20, low: WinterFunLook.Snow);
        }

        // The finish holds for the shapes that follow, so it changes after the tiers and just
        // before the star.
        make.Finish = Finish.Glowing;
        make.Cutout(Outlines.Star(0.42f), 0.14f, new Vector3(0, 6.15f, 0), WinterFunLook.Gold, round: 0.04f);
        // AddLights looks this spot up by its name, so both places must use the same word.
        make.Spot("Tip", new Vector3(0, 6.1f, 0));
        make.Obstacle(new Vector3(2, 3, 2), default);
    });

    private static readonly Model LightSwitch = new("Light switch", make =>
    {
        make.Can(0.09f, 0.9f, default, WinterFunLook.Wood);
        make.Block(new Vector3(0.5f, 0.62f, 0.16f), new Vector3(0, 0.85f, 0), WinterFunLook.Cherry, round: 0.06f);
        make.Block(new Vector3(0.2f, 0.3f, 0.1f), new Vector3(0, 1.01f, -0.1f), WinterFunLook.Gold, new Vector3(-14, 0, 0), 0.03f);
        make.Obstacle(new Vector3(0.4f, 1, 0.3f), default);
    });

    public static PuzzlesWorkshopActivityController AddTo(WinterFunWorld world)
    {
        Scene scene = world.Scene;
        PuzzlesWorkshopActivityController puzzles = world.AddArea<PuzzlesWorkshopActivityController>("Puzzle table", WinterFunPlan.PuzzleTable);
        SceneObject table = Table.AddTo(scene, TablePlace);
        table.AddTouchBox(new Vector3(0, 0.72f, 0), new Vector3(2.3f, 0.12f, 2.3f));
        table.AnswerTouch("sfx_peg_on");
        // The table needs the controller, which is why the area is made before it.
        table.Add<CallsGuest>(it => it.puzzles = puzzles);
        (puzzles.tableTransform, puzzles.dynamicCamera) = (table.Transform, world.Camera);
        // The children sit 1.6 to either side of the table, turned by opposite angles. The guest's
        // stool stands 1.75 along +Z, between them.
        puzzles.boyStool = Stool.AddTo(scene, TablePlace + new Vector3(-1.6f, 0, 0.3f), turn: 50);
        puzzles.girlStool = Stool.AddTo(scene, TablePlace + new Vector3(1.6f, 0, 0.3f), turn: -50);
        puzzles.guestStool = Stool.AddTo(scene, TablePlace + new Vector3(0, 0, 1.75f), turn: 0);
        puzzles.boyCharacter = AddKid(scene, new Passersby(4).Next(), "vo_Zbv_boy_hey");
        puzzles.girlCharacter = AddKid(scene, People.Momo, "vo_Zbv_girl_hey");
        AddLights(scene, puzzles);
        AddJigsaw(world, puzzles);
        WinterThings.Igloo.AddTo(scene, WinterFunPlan.PuzzleTable.At(-6, 5.4f))
            .AnswerTouch("sfx_Zbv_snowPuff_01", Particles.DustPuff, new Vector3(0, 1.5f, 0));
        WinterThings.Snowman.AddTo(scene, WinterFunPlan.PuzzleTable.At(-3.4f, 4.6f)).AnswerTouch("vo_Zbv_character_laugh", swing: 6);
        return puzzles;
    }

    private static Kid AddKid(Scene scene, Figure figure, string greeting)
    {
        // Both children get the body and head size of People.Pip, whatever figure they are made
        // from. They start 2 behind the table place, and the controller's OnStart puts them onto
        // their stools.
        Kid kid = WinterFunPeople.AddKid(scene, figure with { Size = People.Pip.Size, HeadSize = People.Pip.HeadSize },
            TablePlace - 2 * Vector3.UnitZ);
        kid.SceneObject.Add<TooBusy>(it => it.soundGroup = greeting);
        return kid;
    }

    /// <summary>Round the tree, and over the table.</summary>
    private static void AddLights(Scene scene, PuzzlesWorkshopActivityController puzzles)
    {
        SceneObject tree = Tree.AddTo(scene, TreePlace);
        tree.AnswerTouch("sfx_Zbv_snowPuff_01", Particles.DustPuff, new Vector3(0, 3, -1.4f), swing: 2);
        puzzles.christmasTreeTipRef = tree.Find("Tip")!.Transform;
        Vector3 pole = WinterFunPlan.PuzzleTable.At(-7.4f, 3.4f);
        WinterDecor.AddPole(scene, pole);
        Vector3 middle = WinterFunPlan.PuzzleTable.At(-1.4f, 4.4f);
        WinterDecor.AddPole(scene, middle);
        // The switch and the controller reach the lights through this list alone, so a new string
        // has to be added here to be switched and noticed. The first string runs from pole to pole
        // and on to the tree, the other two cross the tree.
        puzzles.allLights =
        [
            WinterDecor.AddLights(scene, pole + new Vector3(0, 4, 0), middle + new Vector3(0, 4, 0), TreePlace + new Vector3(-0.9f, 4.4f, -0.9f)),
            WinterDecor.AddLights(scene, TreePlace + new Vector3(-1.9f, 1.5f, -0.7f), TreePlace + new Vector3(1.5f, 2.1f, -1.3f)),
            WinterDecor.AddLights(scene, TreePlace + new Vector3(-1.3f, 3, -0.9f), TreePlace + new Vector3(1, 3.6f, -1)),
        ];
        SceneObject made = LightSwitch.AddTo(scene, SwitchPlace);
        made.AnswerTouch("sfx_Zbv_lightSwitch");
        made.Add<SwitchesLights>(it => it.puzzles = puzzles);
        // Heroes walk to this spot when the lights have gone out.
        puzzles.christmasLightSwitchRef = made.Transform;
    }

    /// <summary>The picture stands beside the table, and opens it too.</summary>
    private static void AddJigsaw(WinterFunWorld world, PuzzlesWorkshopActivityController puzzles)
    {
        SceneObject picture = JigsawBillboard.Model.AddTo(world.Scene, WinterFunPlan.PuzzleTable.At(-5, 1.8f), turn: 14, scale: 0.8f);
        JigsawController game = JigsawGame.AddTo(world.Scene, picture, world.Camera.Get<Camera>()!);
        (game.muteMainMusic, game.resumeMainMusic) = ("HushWinterFun", "play_winter_fun_music");
        // Single throws unless there is exactly one popup, and inactive ones count as well. The
        // popup gets the same camera that the controller watches to learn when the jigsaw has
        // ended.
        world.Scene.FindAll<JigsawPopup>(includeInactive: true).Single().dynamicCamera = world.Camera;
        puzzles.jigsawController = game;
    }
}

/// <summary>A finger on the pieces calls somebody who does the puzzle.</summary>
internal sealed class CallsGuest : Component, IPointerDownHandler
{
    [Required] public PuzzlesWorkshopActivityController? puzzles;

    /// <summary>
    /// Nothing happens if the guest's stool is taken or no hero is free.
    /// </summary>
    public void OnPointerDown(PointerData data) => puzzles!.HandlePuzzleAreaPointerDown();
}

/// <summary>All lights on; or off, if they were.</summary>
internal sealed class SwitchesLights : Component, IPointerDownHandler
{
    [Required] public PuzzlesWorkshopActivityController? puzzles;

    public void OnPointerDown(PointerData data)
    {
        // One string in mode 0 is enough to turn all of them on: modes 1, 0 and 2 lead to
        // TurnOnLights. They go off when none is in mode 0.
        if (puzzles!.allLights.Exists(static lights => lights.Mode == 0))
        {
            puzzles.TurnOnLights();
        }
        else
        {
            puzzles.allLights.ForEach(static lights => lights.TurnOff());
        }
    }
}
