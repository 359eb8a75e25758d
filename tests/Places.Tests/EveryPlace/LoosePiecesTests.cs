namespace Bravonauts.Places.Tests;

/// <summary>Whoever models a thing soon gets a sign wrong, and then its lamp hangs in the air beside it.</summary>
public sealed class LoosePiecesTests : GameTest
{
    /// <summary>Far more is scenery: each of its things has a place of its own.</summary>
    private const int MostPieces = 300;

    /// <summary>They fly, hang by something else, or are several things.</summary>
    private static readonly string[] NothingHoldsThem =
        ["Apricot planet", "Brick machine", "Cart", "Christmas lights", "Concert", "Endless space", "Gift house", "High striker", "Mint planet",
            "Painted planet", "Painted rocket", "Rails", "Recycling truck", "Rings of light", "Sky dome", "Straw to the roof", "Table for stickers",
            "Wall cogs", "Wallpaper", "Zipline"];

    [Theory]
    [MemberData(nameof(EveryPlace.Names), MemberType = typeof(EveryPlace))]
    public void No_part_of_a_thing_hangs_beside_it(string place)
    {
        EveryPlace.Register(Stage);
        List<string> loose = [];
        foreach (Transform thing in Stage.Scenes.Open(place).Roots)
        {
            // Things lie side by side in a studio, to be photographed. Who acts has parts of its own.
            string name = thing.SceneObject.Name;
            if (NothingHoldsThem.Contains(name) || name.EndsWith(" studio", StringComparison.Ordinal)
                || thing.SceneObject.GetInChildren<MonoActor>(includeInactive: true) != null)
            {
                continue;
            }

            // Heads of those who sit in it are on their necks.
            (Mesh, Matrix4x4)[] looks = [.. thing.SceneObject.GetAllInChildren<MeshRenderer>()
                .Where(static look => look.mesh is { Triangles.Length: > 0 } && look.GetInParents<SkinnedMeshRenderer>() == null)
                .Select(static look => (look.mesh!, look.Transform.WorldMatrix))];
            if (looks.Length is > 0 and < MostPieces)
            {
                loose.AddRange(LoosePieces.Of(looks).Select(middle => $"{name} at {middle}"));
            }
        }

        Assert.True(loose.Count == 0, $"Nothing holds these: {string.Join(", ", loose)}");
    }
}
