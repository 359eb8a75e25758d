namespace Engine;

/// <summary>Where something stands in the room it has.</summary>
public enum Alignment
{
    TopLeft,
    TopCenter,
    TopRight,
    MiddleLeft,
    MiddleCenter,
    MiddleRight,
    BottomLeft,
    BottomCenter,
    BottomRight,
}

internal static class Alignments
{
    /// <summary>0 left, 1 centre, 2 right.</summary>
    public static int Across(this Alignment alignment) => (int)alignment % 3;

    /// <summary>0 top, 1 middle, 2 bottom.</summary>
    public static int Down(this Alignment alignment) => (int)alignment / 3;
}
