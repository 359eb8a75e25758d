using Bravonauts.Casting;

namespace Bravonauts;

/// <summary>Kinds of places that hold somebody or something. An anchor lists the kinds it fits.</summary>
public static class PegTypes
{
    /// <summary>Held from below.</summary>
    public static readonly PegType Seat = new() { Name = nameof(Seat) };

    /// <summary>Held at the top.</summary>
    public static readonly PegType Hook = new() { Name = nameof(Hook) };

    public static readonly PegType Hand = new() { Name = nameof(Hand) };
}
