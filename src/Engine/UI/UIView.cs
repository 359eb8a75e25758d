namespace Engine;

/// <summary>
/// A part of the interface that comes and goes as a whole. While it is hidden it takes no touches, but its object stays
/// active: what lives in it goes on.
/// </summary>
[RunOrder(Wake = -80)]
public sealed class UIView : Component
{
    public float seconds = 0.3f;

    /// <summary>How small it is when it comes and goes; 1 for a plain fade.</summary>
    public float hiddenScale = 1;
    public bool startsHidden;

    private readonly ObservableValue<bool> isShown = new(true);

    public ReadOnlyObservableValue<bool> IsShown => isShown;

    public CanvasGroup Group => Get<CanvasGroup>() ?? SceneObject.Add<CanvasGroup>();

    public void Show(bool instantly = false) => Switch(true, instantly);

    public void Hide(bool instantly = false) => Switch(false, instantly);

    protected internal override void OnWake()
    {
        if (startsHidden)
        {
            Hide(instantly: true);
        }
    }

    private void Switch(bool shows, bool instantly)
    {
        CanvasGroup group = Group;
        group.blocksRays = group.interactable = shows;
        Tweens.Kill(this);
        if (instantly)
        {
            group.alpha = shows ? 1 : 0;
            Transform.LocalScale = new System.Numerics.Vector3(shows ? 1 : hiddenScale);
        }
        else
        {
            group.FadeTo(shows ? 1 : 0, seconds).Clock(TweenClock.Real).Target(this);
            if (hiddenScale != 1)
            {
                Transform.ScaleTo(shows ? 1 : hiddenScale, seconds).Ease(shows ? Ease.OutBack : Ease.InQuad).Clock(TweenClock.Real).Target(this);
            }
        }

        isShown.Value = shows;
    }
}
