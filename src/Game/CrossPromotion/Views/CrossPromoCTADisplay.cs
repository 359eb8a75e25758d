/*
 * Runs an endless strip of pictures out of two slots that take turns. Show waits for the icon
 * downloads, fills displayList with what arrived and starts Cycle, which slides the next entry in
 * from the left while the one before leaves to the right, then swaps the slots. Hiding the view
 * stops its routines. When it is enabled again, a filled list starts cycling anew, and the base
 * class repeats a set-up that wasn't finished.
 */
using System.Collections;
using System.Numerics;
using Quillory.Crosspromo;

namespace Quillory.CrossPromoUI;

/// <summary>One of the two pictures that follow each other.</summary>
[Authored]
public sealed class DisplaySlot
{
    [Required] public UIRect? parent;
    [Required] public Image? image;
    [Required] public Label? moreFromText;
}

/// <summary>Lets the icons of the maker's other apps slide past, and after each few of them the maker's sign.</summary>
public sealed class CrossPromoCTADisplay : CampaignView
{
    public float timeBetweenIcons = 3;

    /// <summary>How many icons come before each sign. 0 for all.</summary>
    public int displayGroupSize = 3;
    public DisplaySlot slotA = new();
    public DisplaySlot slotB = new();

    /// <summary>As wide as an icon has to slide.</summary>
    [Required] public UIRect? imageParent;
    [Required] public Sprite? quilloryLogo;
    public ILocalizationService? localizationService;
    public Curve animationCurve = Curve.EaseInOut(0, 0, 1, 1);

    /// <summary>
    /// Groups of icons, each closed by the sign, so a filled list ends with a sign; Cycle begins
    /// with that last entry.
    /// </summary>
    private readonly List<DisplayData> displayList = [];
    private bool isCycling;

    protected override void OnEnable()
    {
        base.OnEnable();
        StartCycling();
    }

    protected override void OnStart()
    {
        SetMoreFromText(slotA);
        SetMoreFromText(slotB);
        base.OnStart();
    }

    protected override void OnDisable()
    {
        StopAllRoutines();
        // A stopped Cycle can't clear this itself, and StartCycling would refuse to start another
        // while it is true.
        isCycling = false;
    }

    protected override IEnumerator Show(Campaign? campaign)
    {
        if (campaign != null)
        {
            IReadOnlyList<IProduct> products = campaign.CtaCampaign is { Id: not -1 } own ? own.Products : campaign.Products;
            ITextureDownloadRequest[] downloads = [.. products.Select(product => Icons.GetIconTexture(product, preferSmallerVersion: true))];
            foreach (ITextureDownloadRequest download in downloads)
            {
                if (download.Texture == null)
                {
                    yield return download;
                }
            }

            // OfType drops downloads that ended without a texture. If none is left, the list stays
            // empty and no cycle starts.
            FillDisplayList([.. downloads.Select(static download => download.Texture).OfType<Texture>()]);
            StartCycling();
        }
    }

    private void StartCycling()
    {
        if (!isCycling && displayList.Count > 0)
        {
            StartRoutine(Cycle());
        }
    }

    private void FillDisplayList(Texture[] found)
    {
        displayList.Clear();
        // Seven icons in groups of 3 give 3, 3 and 1, which makes ten entries with the signs. For
        // 0 the group is as long as the whole array, but at least 1, because Chunk throws on a
        // size of 0.
        foreach (Texture[] group in found.Chunk(displayGroupSize > 0 ? displayGroupSize : Math.Max(1, found.Length)))
        {
            displayList.AddRange(group.Select(static texture => new DisplayData(false, new Sprite(texture))));
            displayList.Add(new DisplayData(true, quilloryLogo!));
        }
    }

    private IEnumerator Cycle()
    {
        isCycling = true;
        Show(slotA, displayList[^1]);
        Show(slotB, displayList[^1]);
        Place(0, 0);
        for (int next = 0; ; next = (next + 1) % displayList.Count)
        {
            yield return Wait.Seconds(timeBetweenIcons);
            Show(slotB, displayList[next]);
            for (float time = 0; time < animationCurve.EndTime; time += Time.Delta)
            {
                float way = animationCurve.Evaluate(time);
                Place(way, way - 1);
                yield return null;
            }

            // The loop ends before the curve's end is evaluated, so the last position is set
            // exactly. After the swap slotA is again the one in view, and slotB is free for the
            // next entry.
            Place(1, 0);
            (slotA, slotB) = (slotB, slotA);
        }
    }

    /// <param name="a">In widths of the display, to the right.</param>
    private void Place(float a, float b)
    {
        float width = imageParent!.Size.X;
        slotA.parent!.AnchoredPosition = new Vector2(a * width, 0);
        slotB.parent!.AnchoredPosition = new Vector2(b * width, 0);
    }

    private void Show(DisplaySlot slot, DisplayData shown)
    {
        slot.image!.sprite = shown.Icon;
        slot.moreFromText!.SceneObject.SetActive(shown.UseMoreFromText);
        SetMoreFromText(slot);
    }

    private void SetMoreFromText(DisplaySlot slot) => slot.moreFromText!.text = localizationService?.GetLocalizedText(LocalizationKey.MoreFrom) ?? "";

    private sealed record DisplayData(bool UseMoreFromText, Sprite Icon);
}
