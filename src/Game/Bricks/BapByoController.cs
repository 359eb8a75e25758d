using Bravonauts.Stories;

namespace Bravonauts.BrickBuilding;

/// <summary>The building wall of a place that is all about building: it is many pictures wide.</summary>
public sealed class BapByoController : BuildYourOwnController, IStory
{
    /// <summary>A little more than the wall at each end.</summary>
    private const int Margin = 4;

    public Transform? plinthsParent;
    public BuildYourOwnBrick? plinthsPrefab;
    public int gridWidth = 100;

    /// <summary>Once the child has begun, it builds what it likes.</summary>
    object? IStory.Progress => currentlyVisible.Value && InvitationToPlay?.InviteToPlayEnabled.Value == true ? spawnedBricks.Count : null;

    IEnumerable<object?>? IStory.Toys => null;

    public void ClearOutPlinths()
    {
        while (plinthsParent is { Children.Count: > 0 })
        {
            plinthsParent.Children[0].SceneObject.DestroyNow();
        }

        basePlates.Clear();
    }

    public void ClearOutPlinthsButton() => ClearOutPlinths();

    protected override void OnWake()
    {
        // Other scenes use the same settings with a narrower wall.
        Byo_Settings = Byo_Settings.Copy();
        Byo_Settings.SetGridSize(Byo_Settings.GridSize with { X = gridWidth + Margin });
        base.OnWake();
    }
}
