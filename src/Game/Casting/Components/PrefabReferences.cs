namespace Bravonauts.Casting;

/// <summary>The parts of a character template that its components look for.</summary>
public sealed class PrefabReferences : Component
{
    public bool DisableFacialExpression;
    public Transform? View;
    public Animator? Animator;
    public Renderer? FaceRenderer;
    public Texture? EyesClosedTexture;
    public Transform? NeckJointTransform;

    /// <summary>The character's own pegs hang below it.</summary>
    public Transform? MonoSnapPegs;
    public Transform? FaceAnchor;
    public Transform? LeftHandAnchor;
    public Transform? RightHandAnchor;
    public Transform? FaceExpressionTracker;
}
