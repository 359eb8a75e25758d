namespace Bravonauts.TapToys;

/// <summary>Something that can draw the child's attention.</summary>
public interface IPromptable
{
    void Prompt();
}

public interface IPromptableDoor : IPromptable
{
    void OpenDoor();

    void CloseDoor();
}

/// <summary>Leaves it to the scene how it draws attention.</summary>
public sealed class MonoPromptable : Component, IPromptable
{
    public DesignerEvent onPrompted = new();

    public void Prompt() => onPrompted.Raise();
}
