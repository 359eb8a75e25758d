using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.BrickBuilding;
using Bravonauts.Casting;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Kits;

/// <summary>
/// A form of building brick. Its profile is drawn as the child sees it, from the top down: "o" is a stud, "#" a cell of its body,
/// "T" a cell with a tube, by which it clicks onto studs, and "." nothing.
/// </summary>
/// <param name="look">Stands in the middle of the brick's underside. What is white in it takes the brick's colour.</param>
public sealed class BrickKind(string name, string[] profile, Action<ModelBuilder> look)
{
    /// <summary>In studs: as deep as somebody's feet are long.</summary>
    public const int Depth = 2;

    private readonly Model model = new(name, look);
    private SceneObject? template;

    public string Name => name;

    public int Columns => profile[0].Length;

    /// <summary>Without its studs.</summary>
    public int Rows => profile.Length - 1;

    /// <summary>To be copied; see <see cref="BuildYourOwnController.SpawnBrick"/>.</summary>
    public SceneObject Template => template ??= MakeTemplate();

    /// <summary>From its own place, the middle of its first cell, to the middle of its underside.</summary>
    private Vector3 Foot => new((Columns - 1) * BrickGrid.Stud / 2, -BrickGrid.Layer / 2, 0);

    /// <summary>A box-shaped brick.</summary>
    public static BrickKind Block(int columns, int rows = 2) => new(
        $"{columns}x{rows}",
        ProfileOfBlock(columns, rows),
        make => make.Brick(columns, Depth, rows, default, Color.White));

    public static string[] ProfileOfBlock(int columns, int rows) =>
        [new string('o', columns), .. Enumerable.Repeat(new string('#', columns), rows - 1), new string('T', columns)];

    /// <summary>A template of one's own, to which special bricks add their parts.</summary>
    public SceneObject MakeTemplate()
    {
        SceneObject root = MakeParts(out BuildYourOwnBrick brick);
        brick.brickRigidbody = root.Add<Body>();
        brick.TweenParent.SceneObject.Add<ByoParent>(mark => mark.ParentBrick = brick);
        AddStands(brick.TweenParent);
        AddToCast(root);
        brick.SetLists();
        return root;
    }

    /// <summary>Belongs to the ground: no finger takes it away, and nobody is pegged onto it.</summary>
    public SceneObject MakeBasePlate()
    {
        SceneObject root = MakeParts(out BuildYourOwnBrick brick);
        brick.disableBoundsDestroy = true;
        brick.SetLists();
        return root;
    }

    private SceneObject MakeParts(out BuildYourOwnBrick brick)
    {
        SceneObject root = new($"Byo_Brick_{name}");
        SceneObject seen = new("TweenParent", root.Transform);
        SceneObject cells = new("PegsParent", root.Transform);
        SceneObject view = model.Make(FromLeft(seen.Transform, "View"), Foot);
        AddColliders(view);
        foreach ((string group, char sign) in (ReadOnlySpan<(string, char)>)[("OccupiedCells", '#'), ("TubeCells", 'T'), ("PegCells", 'o')])
        {
            Transform markers = FromLeft(cells.Transform, group);
            foreach (Vector3 place in PlacesOf(sign))
            {
                _ = new SceneObject("Cell", markers, place);
            }
        }

        BuildYourOwnBrick made = root.Add<BuildYourOwnBrick>(it =>
        {
            (it.TweenParent, it.PegsParent, it.shellRenderer) = (seen.Transform, cells.Transform, view.Get<Renderer>());
            it.PrimaryRenderers = [it.shellRenderer!];
        });
        cells.Add<ByoParent>(mark => (mark.ParentBrick, mark.PegsParent) = (made, true));
        brick = made;
        return root;
    }

    /// <summary>All bricks hang on parents that are turned to the child. What is drawn and counted from left to right turns back.</summary>
    private static Transform FromLeft(Transform parent, string name)
    {
        SceneObject made = new(name, parent);
        made.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        return made.Transform;
    }

    private IEnumerable<Vector3> PlacesOf(char sign)
    {
        for (int row = 0; row < profile.Length; row++)
        {
            string signs = profile[^(row + 1)];
            for (int column = 0; column < signs.Length; column++)
            {
                if (signs[column] == sign)
                {
                    yield return new Vector3(column * BrickGrid.Stud, row * BrickGrid.Layer, 0);
                }
            }
        }
    }

    /// <summary>Somebody stands on two studs, and on a small brick on the only one.</summary>
    private void AddStands(Transform seen)
    {
        Vector3[] studs = [.. PlacesOf('o')];
        Transform stands = FromLeft(seen, "Stands");
        for (int i = 0; i < studs.Length; i++)
        {
            bool hasNext = i + 1 < studs.Length && studs[i + 1].Y == studs[i].Y;
            if (!hasNext && i > 0)
            {
                continue;
            }

            SceneObject stud = new("Stud", stands, studs[i]);
            float aside = hasNext ? BrickGrid.Stud / 2 : BrickGrid.Stud * 0.02f;
            SceneObject peg = new("Stand", stud.Transform, new Vector3(aside, BrickGrid.PegHeight - BrickGrid.Layer / 2, 0));
            peg.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
            peg.Add<MonoSnapPeg>(it => (it.pegType, it.peggedTrait, it.allowsProps) = (PegTypes.Seat, Traits.OnBricks, false));
        }
    }

    /// <summary>A box for all rows that are alike, one for each part of them that hangs together.</summary>
    private void AddColliders(SceneObject view)
    {
        const float gap = 0.01f;
        int row = 1;
        while (row < profile.Length)
        {
            int end = row + 1;
            while (end < profile.Length && Outline(profile[end]) == Outline(profile[row]))
            {
                end++;
            }

            (int top, int bottom) = (profile.Length - row, profile.Length - end);
            foreach ((int first, int count) in Runs(profile[row]))
            {
                float middle = first + (count - Columns) / 2f;
                view.Add<BoxCollider>(box =>
                {
                    box.Center = new Vector3(middle * BrickGrid.Stud, (top + bottom) / 2f * BrickGrid.Layer, 0);
                    box.Size = new Vector3(count * BrickGrid.Stud - gap, (top - bottom) * BrickGrid.Layer - gap, Depth * BrickGrid.Stud - gap);
                });
            }

            row = end;
        }
    }

    private static string Outline(string row) => row.Replace('T', '#');

    private static IEnumerable<(int First, int Count)> Runs(string row)
    {
        int first = 0;
        while (first < row.Length)
        {
            int end = first;
            while (end < row.Length && row[end] != '.')
            {
                end++;
            }

            if (end > first)
            {
                yield return (first, end - first);
            }

            first = end + 1;
        }
    }

    private static void AddToCast(SceneObject root)
    {
        root.Add<MonoActor>();
        root.Add<TraitAdder>(adder => adder.traits = [Traits.Brick]);
        root.Add<AnchoringComponent>(anchoring =>
        {
            // A little above its underside, which may sink into the ground by a hair.
            SceneObject foot = new("Base", root.Transform, new Vector3(0, 0.05f - BrickGrid.Layer / 2, 0));
            anchoring.positions["base"] = new PegProperties { pegTransform = foot.Transform };

            // Wherever it is: nobody has to look after a brick.
            anchoring.minimumGroundDistance = float.PositiveInfinity;
        });
        root.Add<PrefabReferences>(references => references.View = root.Get<BuildYourOwnBrick>()!.TweenParent);
        root.Add<FlickDestroyBehaviour>();
        root.Add<ByoActorComponent>(it =>
            (it.flickDestroyTrait, it.draggedTrait, it.inAirTrait) = (Traits.FlickDestroy, Traits.Dragged, Traits.InAir));
    }
}
