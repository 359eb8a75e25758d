/*
 * Adds Nightclaw to Heroes as one shared figure in a mole costume, rather small, with a big head
 * and shoulders as broad as the broadest build in Passersby. The face is a copy of
 * FaceStyle.Person with its own name, iris and brow, so the passersby who use that style keep
 * theirs.
 */
using Bravonauts.Content.Figures;
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Figures.Parts;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Cast;

public static partial class Heroes
{
    /// <summary>
    /// Stands above Nightclaw with MolePeach, since the figure's initializer reads both and static
    /// fields are filled in the order of the text.
    /// </summary>
    private static readonly Color MoleSlate = Color.FromHex("66758F");
    private static readonly Color MolePeach = Color.FromHex("FFB38A");

    /// <summary>Feels with his feet who hides where, and leads everybody home.</summary>
    public static readonly Figure Nightclaw = new(
        nameof(Nightclaw),
        Heads.Block,
        MoleCostume.LanternCap(MoleSlate, MolePeach, Bright.Spark),
        MoleCostume.Fur(MoleSlate, MolePeach),
        Limbs.Arms(MoleSlate, MolePeach, width: 0.1f),
        MoleCostume.DiggingMitts(MolePeach, Bright.Cream),
        Limbs.Legs(MoleSlate, MolePeach, width: 0.12f))
    {
        Size = 0.92f,
        HeadSize = 1.16f,
        Shoulders = 0.1f,
        Skin = Skins.Honey,
        Face = FaceStyle.Person with { Name = "Nightclaw", Iris = Color.FromHex("2E8C78"), Brow = Color.FromHex("4A5670") },
        Mood = Expressions.Whistling,
        Traits = [Traits.Hero, Traits.Humanoid, Traits.Nightclaw],
        Voice = Voices.Hero("nightclaw"),
    };
}
