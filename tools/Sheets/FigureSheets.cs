using Bravonauts.Content.Cast;
using Bravonauts.Content.Figures;

namespace Sheets;

internal static class FigureSheets
{
    private static readonly Figure[] Cast = [
        Heroes.Kippo, Heroes.Twirlo, Heroes.Driftwing, Villains.Cacklor, Animals.Cat,
        People.Baker, People.Gardener, People.Neighbour, People.Pip, People.Tilla, People.Momo,
    ];

    /// <summary>Everyone at one scale, from the front, askew, from the side and from behind.</summary>
    public static readonly ContactSheet All = new("Figures", [.. ((float[])[0, 35, 90, 180]).SelectMany(turn => Cast.Select(figure => Show(figure, turn)))])
    {
        Columns = Cast.Length,
        Size = 260,
        Height = 2.6f,
    };

    /// <summary>Each as large as fits, to judge the looks.</summary>
    public static readonly ContactSheet Portraits = new("Portraits", [.. Cast.Select(figure => Show(figure, 12))]) { Columns = 4, Size = 480 };

    private static Exhibit Show(Figure figure, float turn) => new(figure.Name, () => Doll.Make(figure), turn, Seconds: 0.3f) { IsOnTable = true };
}
