/*
 * Choosing an option hands its number to the controller, which may begin to cut the picture, and
 * redraws both previews in the same colour; JigsawPopup unselects all its options before it
 * selects one.
 */
namespace Bravonauts.Jigsaw;

/// <summary>A button for one number of pieces.</summary>
public sealed class DifficultyToggle : Component
{
    public int difficultyValue = 3;
    [Required] public Sprite? onImage;
    [Required] public Sprite? offImage;

    /// <summary>Of the picture's frame and its cuts while this is chosen.</summary>
    public Color highlighColor;
    [Required] public Image? image;
    [Required] public Image? border;
    [Required] public GridPreview? gridPreview;
    [Required] public JigsawPieceOverlay? pieceOverlay;

    [Inject]
    private readonly IJigsawController jigsawController = null!;

    public bool IsSelected { get; private set; }

    public void SelectOption()
    {
        IsSelected = true;
        image!.sprite = onImage;
        border!.color = highlighColor;
        jigsawController.SetDifficulty(difficultyValue);
        gridPreview!.ChangeSize(difficultyValue, highlighColor);
        pieceOverlay!.ChangeSize(new Cell(difficultyValue, difficultyValue), highlighColor);
    }

    /// <summary>
    /// Only its own picture goes back; the frame and the previews keep their look until another
    /// option is selected and overwrites them.
    /// </summary>
    public void UnselectOption()
    {
        IsSelected = false;
        image!.sprite = offImage;
    }
}
