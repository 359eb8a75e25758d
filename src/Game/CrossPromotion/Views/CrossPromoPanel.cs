using System.Collections;
using Quillory.Crosspromo;

namespace Quillory.CrossPromoUI;

/// <summary>Shows a view for each of the maker's other apps.</summary>
public sealed class CrossPromoPanel : Component
{
    [Required] public CrossPromoBuilder? crosspromoBuilder;

    /// <summary>Has an <see cref="ICrosspromoProductView"/>.</summary>
    [Required] public SceneObject? productViewPrefab;
    [Required] public UIRect? productHolder;

    private ICrosspromoService campaigns = null!;
    private IIconDownloadService icons = null!;
    private bool initializationDone;
    private bool startRunned;

    /// <summary>What is shown.</summary>
    public Campaign? RunningCampaign { get; private set; }

    protected override void OnWake()
    {
        crosspromoBuilder!.Init();
        campaigns = crosspromoBuilder.BuildCrossPromoService();
        icons = crosspromoBuilder.BuildIconDownloadService();
    }

    protected override void OnStart()
    {
        startRunned = true;
        StartRoutine(SetUp());
    }

    protected override void OnEnable()
    {
        if (startRunned && !initializationDone)
        {
            StartRoutine(SetUp());
        }
    }

    private IEnumerator SetUp()
    {
        ICampaignRequest request = campaigns.GetCampaign();
        if (request.Campaign == null)
        {
            yield return request;
        }

        initializationDone = true;
        RunningCampaign = request.Campaign;
        foreach (IProduct product in RunningCampaign?.Products ?? [])
        {
            productViewPrefab!.Spawn(productHolder!.Transform).Get<ICrosspromoProductView>()?.Init(product, icons);
        }
    }
}
