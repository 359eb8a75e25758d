namespace Bravonauts.DeveloperTools;

/// <summary>Authored settings that can check themselves.</summary>
public interface IValidatable
{
    bool IsValid(out string[] errorMessages);
}
