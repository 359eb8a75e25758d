using Quillory.Caches;
using Quillory.Crosspromo.Logging;

namespace Quillory.Crosspromo;

public interface ICrossPromoServiceBuilder
{
    ICrosspromoService BuildCrossPromoService();
}

public interface IIconDownloadBuilder
{
    IIconDownloadService BuildIconDownloadService();
}

public interface ICrosspromoBuilder : ICrossPromoServiceBuilder, IIconDownloadBuilder;

/// <summary>
/// Says where the promotion of the maker's other apps gets its campaign and its icons from, and puts its services together.
/// Without a <see cref="serviceUrl"/> it never asks the network and shows what ships with the app.
/// </summary>
public sealed class CrossPromoBuilder : DataAsset, ICrosspromoBuilder
{
    /// <summary>The store that this app was built for.</summary>
    public static readonly CrosspromoPlatform CurrentPlatform =
#if QY_CROSSPROMO_STORE_GOOGLE
        CrosspromoPlatform.Playstore;
#elif QY_CROSSPROMO_STORE_APPLE
        CrosspromoPlatform.Appstore;
#elif QY_CROSSPROMO_STORE_AMAZON
        CrosspromoPlatform.Amazonstore;
#else
        CrosspromoPlatform.Unknown;
#endif

    /// <summary>Makes all views share their services.</summary>
    public bool reuseInstances = true;
    public LoggingLevel loggingLevel = LoggingLevel.Error;
    public string defaultAppstoreCampaignJson = "";
    public string defaultPlaystoreCampaignJson = "";
    public string defaultAmazonstoreCampaignJson = "";

    /// <summary>The campaign server's address, without a slash at its end.</summary>
    public string serviceUrl = "";

    /// <summary>Downloads the campaign only once in each run, if the server names its state.</summary>
    public bool enableEtagCaching = true;
    public string resourcesIconRoot = "CrosspromoIcons";

    /// <summary>In the app's data folder.</summary>
    public string iconFilesystemCacheRoot = "IconCacheRoot";
    public int maximumCachedIcons = 5;

    private Func<string, IStringGetter>? stringGetterFactory;
    private Func<ICache<Texture, byte[], Icon>>? downloadedIconDataCacheFactory;
    private Func<IReadCache<Texture, IProduct>>? embeddedIconsReadCacheFactory;
    private IIconDownloadService? cachedIconDownloadService;
    private ICrosspromoService? cachedCrossPromoService;
    private ILogger baseLogger = new NullLogger();

    /// <summary>To be called before anything is built; again does no harm.</summary>
    public void Init()
    {
        baseLogger = loggingLevel == LoggingLevel.None ? new NullLogger() : new ConsoleLogger(loggingLevel).AddTag("CrossPromo");
        stringGetterFactory ??= MakeStringGetter;
        downloadedIconDataCacheFactory ??= MakeDownloadedIconDataCache;
        embeddedIconsReadCacheFactory ??= MakeEmbeddedIconsReadCache;
        if (CurrentPlatform == CrosspromoPlatform.Unknown)
        {
            baseLogger.LogCritical("""
                Unknown platform, please define one of the following supported flags:
                  - QY_CROSSPROMO_STORE_GOOGLE
                  - QY_CROSSPROMO_STORE_APPLE
                  - QY_CROSSPROMO_STORE_AMAZON
                """);
        }
    }

    public ICrosspromoService BuildCrossPromoService()
    {
        if (cachedCrossPromoService != null)
        {
            return cachedCrossPromoService;
        }

        IStringGetter source = stringGetterFactory!(CurrentPlatform.BuildCampaignUrl(serviceUrl, Stage.Current.Get<Device>().AppId));
        var service = new CrosspromoService(GetPlatformDefaultJson(), CurrentPlatform, source, baseLogger.AddTag("CrosspromoService"));
        cachedCrossPromoService = reuseInstances ? service : null;
        return service;
    }

    public IIconDownloadService BuildIconDownloadService()
    {
        if (cachedIconDownloadService != null)
        {
            return cachedIconDownloadService;
        }

        var downloads = new IconDownloadService(downloadedIconDataCacheFactory!(), serviceUrl);
        var service = new IIconDownloadServiceFallbackDecorator(downloads, embeddedIconsReadCacheFactory!(), CanAskServer);
        cachedIconDownloadService = reuseInstances ? service : null;
        return service;
    }

    public void SetStringGetterFactory(Func<string, IStringGetter>? factory)
    {
        if (factory != null)
        {
            (stringGetterFactory, cachedCrossPromoService) = (factory, null);
        }
    }

    public void SetDownloadIconDataCacheFactory(Func<ICache<Texture, byte[], Icon>>? factory)
    {
        if (factory != null)
        {
            (downloadedIconDataCacheFactory, cachedIconDownloadService) = (factory, null);
        }
    }

    public void SetEmbeddedIconsReadCacheFactory(Func<IReadCache<Texture, IProduct>>? factory)
    {
        if (factory != null)
        {
            (embeddedIconsReadCacheFactory, cachedIconDownloadService) = (factory, null);
        }
    }

    private string GetPlatformDefaultJson() =>
        CurrentPlatform == CrosspromoPlatform.Appstore ? defaultAppstoreCampaignJson
        : CurrentPlatform == CrosspromoPlatform.Amazonstore ? defaultAmazonstoreCampaignJson
        : defaultPlaystoreCampaignJson;

    private bool CanAskServer() => serviceUrl.Length > 0 && Bulka.Utils.HasInternetAvailable;

    private IStringGetter MakeStringGetter(string address)
    {
        PlayerPrefsETagStringCache? cache = enableEtagCaching ? new(address, baseLogger.AddTag(nameof(PlayerPrefsETagStringCache))) : null;
        IStringGetter source = new CampaignStringGetter(address, cache, baseLogger.AddTag("StringGetter"));
        if (cache != null)
        {
            source = new CachedStringGetterDecorator(source, cache, baseLogger.AddTag(nameof(CachedStringGetterDecorator)));
        }

        return new ConditionalStringGetterDecorator(CanAskServer, source, GetPlatformDefaultJson(),
            baseLogger.AddTag("InternetReachabilityStringGetterDecorator"));
    }

    private ICache<Texture, byte[], Icon> MakeDownloadedIconDataCache() => BaseCaches
        .FileSystem<Icon>(Path.Combine(Stage.Current.Get<Folders>().Data, iconFilesystemCacheRoot), static icon => FileNameFor(icon.Checksum))
        .AddInMemoryLayer(IconDownloadService.Open)
        .AddPruneOnWriteLayer(maximumCachedIcons);

    /// <summary>The checksum comes from outside and must not lead out of the folder.</summary>
    private static string? FileNameFor(string checksum) =>
        checksum is "" or "." or ".." || checksum.AsSpan().ContainsAny('/', '\\')
            || checksum.AsSpan().ContainsAny(Path.GetInvalidFileNameChars()) ? null : checksum;

    private IReadCache<Texture, IProduct> MakeEmbeddedIconsReadCache()
    {
        ILogger logger = baseLogger.AddTag("ResourcesObjectReadCache");
        return new ResourcesObjectReadCache<Texture, IProduct>(resourcesIconRoot, product =>
        {
            logger.LogInfo($"Loading icon for {product.BundleId}");
            return product.BundleId.Replace('.', '_');
        }).AddInMemoryLayer();
    }
}
