namespace Bravonauts.Places.RoadTrip;

/// <summary>The colours of the road trip: canyon orange and turquoise, with green and cream for what plays.</summary>
internal static class RoadLook
{
    public static readonly Color Canyon = Color.FromHex("E0794A");
    public static readonly Color Turquoise = Color.FromHex("7FD6D8");
    public static readonly Color Cactus = Color.FromHex("2F9E5B");
    public static readonly Color Cream = Color.FromHex("FFF0D2");
    public static readonly Color Rust = Color.FromHex("C4573A");
    public static readonly Color Clay = Color.FromHex("F7C48E");
    public static readonly Color Plum = Color.FromHex("8A4A5C");

    public static readonly RideColors Colors = new(Rust, Cream, Turquoise, Cactus, Canyon);
}
