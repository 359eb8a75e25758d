namespace Bravonauts.App;

/// <summary>The kind of device an icon is for.</summary>
public enum Idiom
{
    IPhone,
    IPad,
    Universal,
    Marketing,
}

/// <summary>Pixels for each point.</summary>
public enum Scale
{
    Original = 1,
    Double = 2,
    Triple = 3,
}

/// <param name="Size">Width and height in points.</param>
public sealed record AppIcon(float Size, string FileName, Idiom Idiom, Scale Scale);

public static class AppIconNames
{
    public static string GetIdiom(this Idiom idiom) => idiom == Idiom.Marketing ? "ios-marketing" : idiom.ToString().ToLowerInvariant();

    public static string GetScale(this Scale scale) => $"{(int)scale}x";
}
