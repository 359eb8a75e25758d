using R3;

namespace Bravonauts.Places.Zoo;

/// <summary>Those who broke out together, until the last of them is home.</summary>
public sealed class LostAnimalGroup(IEnumerable<IActor> animals)
{
    public List<IActor> LostAnimals { get; } = [.. animals];

    public Subject<IActor> AnimalFoundSubject { get; } = new();

    public Subject<Unit> GroupFoundSubject { get; } = new();

    public void FindAnimal(IActor animal)
    {
        LostAnimals.Remove(animal);
        AnimalFoundSubject.OnNext(animal);
        if (LostAnimals.Count == 0)
        {
            GroupFoundSubject.OnNext(Unit.Default);
        }
    }
}
