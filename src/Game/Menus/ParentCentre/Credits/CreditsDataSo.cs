using Bravonauts.DeveloperTools;
using static Bravonauts.DeveloperTools.LocalisationStringAttribute;

namespace Bravonauts.Menus;

/// <summary>Whom to thank, in order.</summary>
public sealed class CreditsDataSo : DataAsset
{
    public List<CreditsDataVo> creditsData = [];

    public IReadOnlyList<CreditsDataVo> Vo => creditsData;
}

/// <summary>A line of the credits, in terms to be translated.</summary>
/// <param name="TitleKey">What somebody did, or a heading.</param>
/// <param name="NamesKey">Who did it. Empty for a heading.</param>
public sealed record CreditsDataVo([LocalisationString(Source.Term)] string TitleKey, [LocalisationString(Source.Term)] string NamesKey = "");
