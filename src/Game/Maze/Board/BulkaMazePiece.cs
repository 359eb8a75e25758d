using System.Numerics;

namespace quillory.prototyping.mazes;

/// <summary>Shows one cell of a maze. What it means when somebody touches it is up to the game.</summary>
public class BulkaMazePiece : Component
{
    /// <summary>The piece's picture.</summary>
    [Required] public Image? img;

    public event Action<BulkaMazePiece>? OnTap;

    public MazeCell Cell { get; set; }

    public string Name => SceneObject.Name;

    /// <summary>On the board.</summary>
    public Vector3 Position
    {
        get => Transform.LocalPosition;
        set => Transform.LocalPosition = value;
    }

    public Sprite? Sprite
    {
        get => img!.sprite;
        set => img!.sprite = value;
    }

    public Color Color
    {
        get => img!.color;
        set => img!.color = value;
    }

    public void TriggerTapEvent() => OnTap?.Invoke(this);
}

/// <summary>A click on it leads the player there.</summary>
public class BulkaPathMazePiece : BulkaMazePiece, IPointerClickHandler
{
    public void OnPointerClick(PointerData data) => TriggerTapEvent();
}

public sealed class BulkaTargetMazePiece : BulkaPathMazePiece
{
    [Required] public ParticleSystem? tapParticles;

    public void PlayEffect() => tapParticles!.Play();
}

public sealed class BulkaWallMazePiece : BulkaMazePiece;
