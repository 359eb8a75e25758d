namespace Bravonauts.Casting;

/// <summary>A value with a spread, drawn anew at every question.</summary>
[Authored]
public sealed class RandomValueDefinition
{
    public float value;
    public float plus;
    public float minus;

    public float GetRandomValue() => value + Rng.Range(-minus, plus);
}

/// <summary>A chance that grows with every failure, so that a rare event comes in the end.</summary>
[Authored]
public sealed class SmartRandomTest
{
    public float baseChance = 0.5f;

    /// <summary>−1 stands for 1.</summary>
    public float maxChance = -1;
    public float incrementStep = 0.1f;
    public bool incrementAsPercentage;

    private float? currentChance;

    public bool TryPass(float rndValue) => rndValue <= (currentChance ??= baseChance);

    public void UpdateChances()
    {
        float chance = currentChance ?? baseChance;
        chance += incrementAsPercentage ? chance * incrementStep : incrementStep;
        currentChance = MathF.Min(chance, maxChance > 0 ? maxChance : 1);
    }

    public void Reset() => currentChance = baseChance;
}
