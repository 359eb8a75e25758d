namespace Bravonauts.Places.TrickOrTreat;

public enum TrickType
{
    Pumpkin,
    Treat,
}

/// <summary>A cup, and the place where it stands with what is hidden there. None of it moves with the cup.</summary>
[Authored]
public sealed class Cup
{
    /// <summary>Carries a kinematic body and can be touched.</summary>
    [Required] public SceneObject? cupGo;

    /// <summary>From where a hero lifts it.</summary>
    [Required] public Transform? walkToRaiseTarget;
    [Required] public SmashablePumpking? pumpkin;
    [Required] public SceneObject? treat;

    public Transform Transform => cupGo!.Transform;

    public void Show(TrickType trick)
    {
        if (trick == TrickType.Treat)
        {
            treat!.SetActive(true);
        }
        else
        {
            pumpkin!.Reveal();
        }
    }

    public void Hide()
    {
        treat!.SetActive(false);
        pumpkin!.Hide();
    }
}

/// <summary>How often cups swap, and how many seconds each time takes.</summary>
[Authored]
public sealed class CupSpeed
{
    public float shuffleDuration;
    public int shuffleAmmout;
}
