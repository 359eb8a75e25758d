/*
 * Slides a small picture of the current puzzle into view while a game is in progress, and lets a
 * touch switch it between small and large. The controller's state stream drives Show and the way
 * out, touches drive OpenPreview and ClosePreview, and all of them end in Move. The flags isShown
 * and isLarge are set before Move starts, because its end reads isShown.
 */
using System.Numerics;
using R3;

namespace Bravonauts.Jigsaw;

/// <summary>The whole picture, small at the edge, to look it up. A touch shows it large, and another one puts it back.</summary>
public sealed class JigsawPreview : Component, IPointerClickHandler
{
    private const float Seconds = 0.35f;
    private const float Way = 400;
    private const float LargeScale = 5;

    [Required] public Image? texture;

    [Inject]
    private readonly IJigsawController jigsawController = null!;

    /// <summary>Above the picture's edge.</summary>
    private Vector3 hidden;
    private bool isShown;
    private bool isLarge;

    /// <summary>
    /// 400 units below the hidden place: from y = 900 it comes to rest at y = 500.
    /// </summary>
    private Vector3 Shown => hidden - new Vector3(0, Way, 0);

    public void OnPointerClick(PointerData data)
    {
        // While it slides away isShown is already false, so a late touch can't bring it back.
        if (!isShown)
        {
            return;
        }

        if (isLarge)
        {
            ClosePreview(Shown);
        }
        else
        {
            OpenPreview();
        }
    }

    protected override void OnStart()
    {
        // Must be read before Show first moves the picture, since both resting places are derived
        // from it.
        hidden = Transform.LocalPosition;
        SceneObject.SetActive(false);
        jigsawController.StateChangedStream.Subscribe(Follow).AddTo(this);
    }

    private void Follow(JigsawController.PlayState state)
    {
        if (state == JigsawController.PlayState.InProgress)
        {
            Show();
        }
        else if (isShown && state is JigsawController.PlayState.Completed or JigsawController.PlayState.NotStarted)
        {
            isShown = false;
            if (isLarge)
            {
                // Goes through ClosePreview so that the controller also hears of the closing when
                // the game ends with the picture large.
                ClosePreview(hidden);
            }
            else
            {
                Move(hidden, 1, Ease.OutSine);
            }
        }
    }

    private void Show()
    {
        isShown = true;
        isLarge = false;
        texture!.sprite = new Sprite(jigsawController.GetCurrentTexture()!);
        Transform.LocalPosition = hidden;
        Transform.LocalScale = Vector3.One;
        SceneObject.SetActive(true);
        Move(Shown, 1, Ease.InSine);
    }

    private void OpenPreview()
    {
        isLarge = true;
        jigsawController.NotifyPreviewOpen();
        Transform.SiblingIndex = Transform.Parent!.Children.Count - 1;
        Move(Vector3.Zero, LargeScale, Ease.InSine);
    }

    private void ClosePreview(Vector3 place)
    {
        isLarge = false;
        jigsawController.NotifyPreviewClose();
        Move(place, 1, Ease.OutSine);
    }

    private void Move(Vector3 place, float scale, Ease ease)
    {
        Transform.KillTweens();
        Transform.ScaleTo(scale, Seconds).Ease(ease);
        // The flag is read when the movement ends, not when it starts: sliding out switches the
        // object off, the other moves leave it on.
        Transform.MoveLocalTo(place, Seconds).Ease(ease).OnComplete(() => SceneObject.SetActive(isShown));
    }
}
