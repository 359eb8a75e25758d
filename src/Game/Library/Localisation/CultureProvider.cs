using System.Globalization;

namespace Bravonauts.Library;

/// <summary>Knows how dates and numbers are written where the device is at home.</summary>
public interface ICultureProvider
{
    CultureInfo CurrentCulture { get; }
}

public static class CultureProviderFactory
{
    public static ICultureProvider Construct() => new NET46CultureProvider();
}

/// <summary>Answers what the runtime found out.</summary>
public sealed class NET46CultureProvider : ICultureProvider
{
    public CultureInfo CurrentCulture => CultureInfo.CurrentCulture;
}
