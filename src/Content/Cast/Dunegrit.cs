/*
 * Describes the villain Dunegrit as a figure in two layers. Flag, keep and fists belong to the
 * body itself, while legs, turrets, battlements and crown are gear, each put onto a finished doll
 * under a name from DunegritsPieces. That name is what other code can use to find a piece, so both
 * sides should take it from the constants.
 */
using Bravonauts.Content.Figures;
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Figures.Parts;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Cast;

public static partial class Villains
{
    /// <summary>
    /// Read while Dunegrit is made, so it must stay above him. It is his skin as well as the main
    /// colour of each part, which keeps face and walls alike.
    /// </summary>
    private static readonly Color DrySand = Color.FromHex("F4CD84");
    private static readonly Color WetSand = Color.FromHex("CF9A55");
    private static readonly Color BrickRed = Color.FromHex("CF4B3A");

    /// <summary>A sandcastle that was left alone for too long. Pieces of it can break off: see <see cref="DunegritsPieces"/>.</summary>
    public static readonly Figure Dunegrit = new(
        nameof(Dunegrit),
        Heads.Block,
        SandcastleCostume.Flag(DrySand, BrickRed),
        SandcastleCostume.Keep(DrySand, WetSand, BrickRed),
        SandcastleCostume.Fists(DrySand, WetSand, BrickRed))
    {
        Size = 1.5f,
        HeadSize = 1.02f,
        Shoulders = 0.2f,
        Skin = DrySand,
        Face = FaceStyle.Villain with
        {
            Name = nameof(Dunegrit),
            Iris = Color.FromHex("3A8FB8"),
            Brow = Color.FromHex("7A3A22"),
            BrowWidth = 0.17f,
            Blush = BrickRed.WithAlpha(0.3f)
        },
        Mood = Expressions.Scheming,
        Gear =
        [
            Piece(DunegritsPieces.Legs, SandcastleCostume.Legs(DrySand, WetSand)),
            Piece(DunegritsPieces.LeftTurret, SandcastleCostume.Turret(-1, DrySand, WetSand, BrickRed)),
            Piece(DunegritsPieces.RightTurret, SandcastleCostume.Turret(1, DrySand, WetSand, BrickRed)),
            Piece(DunegritsPieces.Battlements, SandcastleCostume.Battlements(DrySand)),
            Piece(DunegritsPieces.Crown, SandcastleCostume.Crown(DrySand, WetSand, BrickRed)),
        ],
        Traits = [Traits.Villain, Traits.Humanoid, Traits.Dunegrit],
        Voice = Voices.Villain("dunegrit"),
    };

    /// <summary>
    /// Returns an action that waits for a doll; nothing is put on until it runs. The name serves
    /// both as the figure's and as the one handed to Cover, so the two can't drift apart.
    /// </summary>
    private static Action<Doll> Piece(string name, Action<FigureBuilder> shape)
    {
        // Made outside the lambda, so that each doll dressed by this action shares one figure
        // instead of describing it anew.
        var piece = new Figure(name, shape);
        return doll => doll.Cover(name, piece);
    }
}

/// <summary>The objects that show what <see cref="Villains.Dunegrit"/> can lose.</summary>
public static class DunegritsPieces
{
    /// <summary>He has none while he rides his whirlwind.</summary>
    public const string Legs = "Legs";
    /// <summary>
    /// Goes with side -1 of the turret's shape, the right one with 1.
    /// </summary>
    public const string LeftTurret = "Left turret";
    public const string RightTurret = "Right turret";
    public const string Battlements = "Battlements";
    public const string Crown = "Crown";
}
