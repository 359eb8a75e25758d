using System.Collections;
using Bravonauts.DeveloperTools;
using Quillory.Crosspromo;

namespace Quillory.CrossPromoUI;

/// <summary>Shows a view for each of the maker's other apps.</summary>
public sealed class CrossPromoPanel : CampaignView
{
    /// <summary>Has an <see cref="ICrosspromoProductView"/>.</summary>
    [Required][TypeRestricted(typeof(ICrosspromoProductView), allowSceneObjects: true)] public SceneObject? productViewPrefab;
    [Required] public UIRect? productHolder;

    /// <summary>What is shown.</summary>
    public Campaign? RunningCampaign { get; private set; }

    protected override IEnumerator Show(Campaign? campaign)
    {
        RunningCampaign = campaign;
        foreach (IProduct product in campaign?.Products ?? [])
        {
            productViewPrefab!.Spawn(productHolder!.Transform).Get<ICrosspromoProductView>()?.Init(product, Icons);
        }

        yield break;
    }
}
