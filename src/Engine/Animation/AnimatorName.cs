namespace Engine;

/// <summary>
/// The name of a parameter or state as a number that is the same in every run. Texts and such numbers both turn into it,
/// so <c>animator.SetFloat("walkSpeed", 2)</c> and <c>animator.SetFloat(walkSpeedHash, 2)</c> are one call.
/// </summary>
public readonly struct AnimatorName
{
    private readonly string? text;

    public AnimatorName(string text)
    {
        this.text = text;
        Hash = HashOf(text);
    }

    private AnimatorName(int hash) => Hash = hash;

    public int Hash { get; }

    /// <summary>Nothing for one that was given as a number.</summary>
    public string? Text => text;

    public static implicit operator AnimatorName(string text) => new(text);

    public static implicit operator AnimatorName(int hash) => new(hash);

    public static int HashOf(string text)
    {
        uint hash = 2166136261;
        foreach (char letter in text)
        {
            hash = (hash ^ letter) * 16777619;
        }

        return (int)hash;
    }

    public override string ToString() => text ?? $"#{Hash}";
}
