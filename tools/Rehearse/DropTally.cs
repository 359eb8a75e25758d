using System.Numerics;
using Bravonauts;
using Bravonauts.Casting;
using Bravonauts.Commanded;

namespace Rehearsals;

/// <summary>How many of a dozen drops over a target got there, and where those went that didn't.</summary>
internal sealed class DropTally
{
    public const int Drops = Columns * Rows;

    private const int Columns = 4;
    private const int Rows = 3;

    private readonly List<string> missed = [];
    private double firstMiss;

    public int Tried { get; private set; }

    /// <summary>It has been there at least once.</summary>
    public bool IsOfUse { get; set; }

    /// <summary>From the lower left to the upper right.</summary>
    public static Vector2 ShareOf(int number) => new(number % Columns / (Columns - 1f), number / Columns / (Rows - 1f));

    public static Vector2 PointIn(Rect seen, int number) => seen.Min + seen.Size * ShareOf(number);

    /// <param name="hand">Which has let it go. The moment can be looked at with <c>--pictures</c>.</param>
    /// <param name="taker">Who has it instead, if anybody has.</param>
    public void Count(bool isTaken, CarryingHand hand, SceneObject? taker = null)
    {
        Tried++;
        if (!isTaken)
        {
            firstMiss = missed.Count == 0 ? hand.Moment : firstMiss;
            Vector2 place = hand.PlaceInPicture;
            missed.Add(FormattableString.Invariant($"{place.X:0.000} {place.Y:0.000}{(taker == null ? "" : $" {NameOf(taker)}")}"));
        }
    }

    public override string ToString() =>
        $"{Tried - missed.Count} of {Tried}{(missed.Count > 0 ? $" (not at {string.Join(", ", missed)}; first {firstMiss:0.0} s)" : "")}{(Tried < Drops ? ", then there was no more to try" : "")}";

    /// <summary>Whose hand it is, or which seat.</summary>
    private static string NameOf(SceneObject taker) =>
        (taker.GetInParents<MonoActor>()?.SceneObject ?? taker.GetInParents<Puppet>()?.SceneObject) is { } somebody ? SceneCast.CleanName(somebody)
            : taker.Transform.Parent is { } furniture ? $"{furniture.SceneObject.Name}/{taker.Name}" : taker.Name;
}
