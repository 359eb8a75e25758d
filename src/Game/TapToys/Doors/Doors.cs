namespace Bravonauts.TapToys;

/// <summary>A door that opens when it is prompted, stays open while prompts keep coming, and then shuts by itself.</summary>
public sealed class DoorSwingPrompt : SwingingDoor
{
    /// <summary>Seconds after it has opened, and after each prompt.</summary>
    public float stayOpenDuration = 6;

    public override void Prompt()
    {
        switch (CurrentDoorState.Value)
        {
            case DoorState.Closed or DoorState.Closing:
                PlaySound(promptSoundGroup);
                SwingOpen();
                break;
            case DoorState.Open:
                Wiggle();
                StayOpen();
                break;
        }
    }

    protected override void OnOpened() => StayOpen();

    private void StayOpen()
    {
        CancelCalls(nameof(SwingShut));
        CallLater(nameof(SwingShut), stayOpenDuration, SwingShut);
    }
}

/// <summary>A door that others open and shut. Prompted while it is open, it wiggles.</summary>
public sealed class PromptableDoor : SwingingDoor, IPromptableDoor
{
    public string doorCloseSoundGroup = "sfx_Zbv_bws_gondola_door";

    public override void Prompt()
    {
        if (CurrentDoorState.Value == DoorState.Open)
        {
            Wiggle();
        }
    }

    public void OpenDoor()
    {
        if (CurrentDoorState.Value is DoorState.Closed or DoorState.Closing)
        {
            SwingOpen();
        }
    }

    public void CloseDoor()
    {
        if (CurrentDoorState.Value is DoorState.Open or DoorState.Opening)
        {
            SwingShut();
        }
    }

    protected override void OnShut() => PlaySound(doorCloseSoundGroup);
}
