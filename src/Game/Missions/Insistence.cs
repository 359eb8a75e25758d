using System.Numerics;

namespace Bravonauts.Missions;

/// <summary>
/// Counts touches in a row that lead nowhere. A child that touches one and the same place again and again wants to get on, whatever lies there.
/// </summary>
public sealed class Insistence
{
    /// <summary>So many touches may be for fun.</summary>
    private const int Patience = 8;

    /// <summary>In pixels.</summary>
    private const float SamePlace = 80;

    private int touches;
    private Vector2 lastPlace;

    /// <summary>From now on such a touch means whatever leads on.</summary>
    public bool IsShown => touches >= Patience;

    /// <summary>For a touch that counts wherever it is.</summary>
    public void Add() => touches++;

    /// <summary>For one that counts only if it comes again at the same place of the picture.</summary>
    public void AddAt(Vector2 place)
    {
        touches = Vector2.Distance(place, lastPlace) < SamePlace ? touches + 1 : 1;
        lastPlace = place;
    }

    public void Forget() => touches = 0;
}
