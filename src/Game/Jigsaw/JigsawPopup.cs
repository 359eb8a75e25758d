using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Commanded;
using R3;

namespace Bravonauts.Jigsaw;

/// <summary>How the cut is shown before the game begins.</summary>
public enum PreviewType
{
    /// <summary>Straight lines over the picture.</summary>
    Grid,

    /// <summary>Lines with tabs.</summary>
    Piece,
}

/// <summary>Shows the next picture and lets the child choose into how many pieces it is sawn. Meanwhile the camera looks at the sky.</summary>
public sealed class JigsawPopup : Component
{
    private const float CameraHeight = 25;
    private const float SecondsOfCamera = 0.75f;
    private const float SecondsOfPanel = 0.25f;
    private const float SecondsOfBackground = 0.65f;
    private const float Darkness = 0.4f;

    [Required] public UIRect? popupPanel;

    /// <summary>Where the panel waits out of view.</summary>
    [Required] public UIRect? popupHidePoint;
    [Required] public Image? background;
    [Required] public GridPreview? gridPreview;
    [Required] public Image? piecePreview;

    /// <summary>The frame around it.</summary>
    [Required] public SceneObject? piecePreviewBorder;
    [Required] public SceneObject? pieceOverlay;
    public PreviewType previewType = PreviewType.Piece;
    public List<DifficultyToggle> difficultyOptions = [];

    /// <summary>In worlds with commanded figures.</summary>
    public FocusCamera? dynamicCamera;

    /// <summary>In all others, where one follows the heroes.</summary>
    [Inject(Optional = true)]
    private readonly IInGameCameraController? cameraController;

    [Inject]
    private readonly IJigsawController jigsawController = null!;

    [Inject("main")]
    private readonly Camera camera = null!;

    /// <summary>On what carries it: that may have moved on when the game is over.</summary>
    private Vector3 originalCameraPosition;

    /// <summary>Up into the sky, or back. None while the camera is where it belongs.</summary>
    private Tween? flight;
    private bool isActive;

    public void OpenPopup()
    {
        isActive = true;
        popupPanel!.SceneObject.SetActive(false);
        popupPanel.AnchoredPosition = popupHidePoint!.AnchoredPosition;
        piecePreview!.sprite = gridPreview!.sprite = new Sprite(jigsawController.GetCurrentTexture()!);
        Choose(jigsawController.GetDifficulty());
        Hold(true);
        if (flight == null)
        {
            originalCameraPosition = camera.Transform.LocalPosition;
        }

        Fly(camera.Transform.MoveTo(camera.Transform.Position with { Y = CameraHeight }, SecondsOfCamera), () =>
        {
            if (isActive)
            {
                popupPanel.SceneObject.SetActive(true);
                popupPanel.Transform.MoveLocalTo(Vector3.Zero, SecondsOfPanel);
            }
        });
        background!.color = background.color.WithAlpha(0);
        background.SceneObject.SetActive(true);
        background.FadeTo(Darkness, SecondsOfBackground).Ease(Ease.InSine);
    }

    public void ClosePopup()
    {
        isActive = false;
        Leave(() =>
        {
            if (isActive)
            {
                return;
            }

            background!.FadeTo(0, SecondsOfBackground).Ease(Ease.OutSine).OnComplete(() => background!.SceneObject.SetActive(isActive));
            Fly(camera.Transform.MoveLocalTo(originalCameraPosition, SecondsOfCamera), () =>
            {
                flight = null;
                Hold(false);
            });
            popupPanel!.SceneObject.SetActive(false);
        });
    }

    /// <summary>The background and the camera stay as they are until the game is over.</summary>
    public void StartPuzzle()
    {
        if (jigsawController.GetPlayState() == JigsawController.PlayState.Opened)
        {
            Leave(() =>
            {
                if (jigsawController.GetPlayState() == JigsawController.PlayState.Opened)
                {
                    jigsawController.CreatePuzzle();
                }
            });
        }
    }

    public void Choose(int pieces)
    {
        ResetDifficultyOptions();
        difficultyOptions.Find(option => option.difficultyValue == pieces)?.SelectOption();
    }

    private void ResetDifficultyOptions() => difficultyOptions.ForEach(static option => option.UnselectOption());

    protected override void OnStart()
    {
        background!.SceneObject.SetActive(false);
        popupPanel!.SceneObject.SetActive(false);
        gridPreview!.SceneObject.SetActive(previewType == PreviewType.Grid);
        foreach (SceneObject shown in (SceneObject[])[piecePreview!.SceneObject, piecePreviewBorder!, pieceOverlay!])
        {
            shown.SetActive(previewType == PreviewType.Piece);
        }

        jigsawController.StateChangedStream.Subscribe(state =>
        {
            if (state == JigsawController.PlayState.Opened && !isActive)
            {
                OpenPopup();
            }
            else if (state == JigsawController.PlayState.NotStarted && isActive)
            {
                ClosePopup();
            }
        }).AddTo(this);
    }

    private void Fly(Tween way, Action there)
    {
        flight?.Kill();
        flight = way.Ease(Ease.InOutSine).OnComplete(there);
    }

    private void Leave(Action gone) => popupPanel!.Transform.MoveLocalTo(popupHidePoint!.Transform.LocalPosition, SecondsOfPanel).OnComplete(gone);

    private void Hold(bool stands)
    {
        if (dynamicCamera != null)
        {
            dynamicCamera.Enabled = !stands;
        }

        if (stands)
        {
            cameraController?.PauseCameraMovement();
        }
        else
        {
            cameraController?.ResumeCameraMovement();
        }
    }
}
