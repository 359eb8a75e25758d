using Bravonauts.Casting;
using R3;

namespace Bravonauts.Darkness;

public enum TriggerType
{
    /// <summary>Into the dark.</summary>
    Entrance,

    /// <summary>Out of it.</summary>
    Exit,
}

/// <summary>One side of a dark place, for the scene to call. Only the side answers that leads elsewhere.</summary>
public sealed class DarknessTrigger : Component
{
    public TriggerType type;
    public float triggerSpeed = 0.5f;

    [Inject]
    private readonly DarknessController darknessController = null!;

    private bool interactable = true;

    public void Trigger()
    {
        if (!interactable)
        {
            return;
        }

        if (type == TriggerType.Exit)
        {
            darknessController.Lighten(triggerSpeed);
        }
        else
        {
            darknessController.Darken(triggerSpeed);
        }
    }

    public void ToggleInteractable(bool value) => interactable = value;

    protected override void OnStart()
    {
        if (type == TriggerType.Entrance)
        {
            darknessController.RegisterEntrance(this);
        }
        else
        {
            darknessController.RegisterExit(this);
            interactable = false;
        }
    }
}

/// <summary>A light switch for the scene to call, whatever the light is like.</summary>
public sealed class DarknessTriggerAdapter : Component
{
    public float triggerSpeed = 0.5f;

    [Inject]
    private readonly DarknessController darknessController = null!;

    public void Darken() => darknessController.Darken(triggerSpeed);

    public void Lighten() => darknessController.Lighten(triggerSpeed);
}

/// <summary>It is dark while somebody of the source beside it is there. The first who leaves brings the light back.</summary>
public sealed class DarknessArea : Component
{
    private const float FadeSpeed = 1;

    [Inject]
    private readonly DarknessController darknessController = null!;

    protected override void OnStart()
    {
        IActorSource source = Get<IActorSource>()!;
        source.Actors.Subscribe(_ =>
        {
            Log.Info("Entering darkness");
            darknessController.Darken(FadeSpeed);
        }).AddTo(this);
        source.LostActor.Subscribe(_ =>
        {
            Log.Info("Exiting Darkness");
            darknessController.Lighten(FadeSpeed);
        }).AddTo(this);
    }
}
