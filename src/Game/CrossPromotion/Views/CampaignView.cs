using System.Collections;
using Quillory.Crosspromo;

namespace Quillory.CrossPromoUI;

/// <summary>Shows something of the running campaign, as soon as it is known. Who is hidden before that begins anew when it is shown again.</summary>
public abstract class CampaignView : Component
{
    [Required] public CrossPromoBuilder? crosspromoBuilder;

    private ICrosspromoService campaigns = null!;
    private bool hasStarted;
    private bool isReady;

    protected IIconDownloadService Icons { get; private set; } = null!;

    protected override void OnWake()
    {
        crosspromoBuilder!.Init();
        campaigns = crosspromoBuilder.BuildCrossPromoService();
        Icons = crosspromoBuilder.BuildIconDownloadService();
    }

    protected override void OnStart()
    {
        hasStarted = true;
        StartRoutine(SetUp());
    }

    protected override void OnEnable()
    {
        if (hasStarted && !isReady)
        {
            StartRoutine(SetUp());
        }
    }

    protected abstract IEnumerator Show(Campaign? campaign);

    private IEnumerator SetUp()
    {
        ICampaignRequest request = campaigns.GetCampaign();
        if (request.Campaign == null)
        {
            yield return request;
        }

        yield return Show(request.Campaign);
        isReady = true;
    }
}
