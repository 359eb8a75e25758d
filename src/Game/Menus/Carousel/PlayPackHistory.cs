using System.Text.Json;
using System.Text.Json.Serialization;

namespace Bravonauts.Menus;

/// <summary>What the browser remembers of one play pack.</summary>
public sealed class PlaypackBrowserHistoryDataVo
{
    [JsonInclude]
    public float ReleaseVersion { get; internal set; }

    [JsonInclude]
    public string PlaypackName { get; internal set; } = "";

    [JsonInclude]
    public long FeaturedCount { get; internal set; }

    [JsonInclude]
    public bool IsNewContent { get; internal set; }

    [JsonInclude]
    public long PlayedCount { get; internal set; }

    public static PlaypackBrowserHistoryDataVo Of(string name, float releaseVersion, bool isNewContent) =>
        new() { PlaypackName = name, ReleaseVersion = releaseVersion, IsNewContent = isNewContent };

    public void NotNewContentAnymore() => IsNewContent = false;

    public void IncrementPlayedCount() => PlayedCount++;

    public void IncrementFeaturedCount() => FeaturedCount++;
}

/// <summary>What the browser remembers from one start of the menu to the next. Its form in the preferences is older than this code.</summary>
public sealed class AllPlaypacksBrowserHistoryDataVo
{
    /// <summary>Then all begins anew, so that nobody's favourite is out of sight for ever.</summary>
    private const int MostFeatured = 100;

    [JsonInclude]
    [JsonPropertyName("isNewUser")]
    public bool IsNewUser { get; internal set; } = true;

    [JsonInclude]
    public OrderedDictionary<string, PlaypackBrowserHistoryDataVo> HistoryData { get; internal set; } = [];

    /// <summary>Nothing if the text is damaged.</summary>
    public static AllPlaypacksBrowserHistoryDataVo? Read(string text)
    {
        try
        {
            return JsonSerializer.Deserialize(text, PlayPackHistoryJson.Default.AllPlaypacksBrowserHistoryDataVo);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    public string Write() => JsonSerializer.Serialize(this, PlayPackHistoryJson.Default.AllPlaypacksBrowserHistoryDataVo);

    public void Add(string playpackName, float releaseVersion, bool isNewContent) =>
        HistoryData.Add(playpackName, PlaypackBrowserHistoryDataVo.Of(playpackName, releaseVersion, isNewContent));

    public void NotNewUserAnymore() => IsNewUser = false;

    public bool Fits(List<CarouselItemSo> items) =>
        HistoryData?.Count == items.Count
        && items.TrueForAll(item => HistoryData.TryGetValue(item.Name, out PlaypackBrowserHistoryDataVo? entry) && entry?.PlaypackName == item.Name)
        && HistoryData.Values.Sum(entry => Math.Clamp(entry.FeaturedCount, 0, MostFeatured)) < MostFeatured;
}

[JsonSerializable(typeof(AllPlaypacksBrowserHistoryDataVo))]
internal sealed partial class PlayPackHistoryJson : JsonSerializerContext;
