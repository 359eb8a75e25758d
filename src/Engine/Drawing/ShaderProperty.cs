namespace Engine;

/// <summary>The name of a material value as a number. Keep it in a static field where values are written every frame.</summary>
public readonly record struct ShaderProperty
{
    private static readonly Lock Gate = new();
    private static readonly Dictionary<string, int> Numbers = [];
    private static readonly List<string> Names = [];

    public ShaderProperty(string name)
    {
        lock (Gate)
        {
            if (!Numbers.TryGetValue(name, out int number))
            {
                number = Names.Count;
                Numbers.Add(name, number);
                Names.Add(name);
            }

            Number = number;
        }
    }

    public int Number { get; }

    public static implicit operator ShaderProperty(string name) => new(name);

    public override string ToString()
    {
        lock (Gate)
        {
            return Names[Number];
        }
    }
}
