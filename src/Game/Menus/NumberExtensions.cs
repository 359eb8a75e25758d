namespace Bravonauts.Menus;

/// <summary>Numbers that run in a ring: after the last comes the first, and never a negative one.</summary>
public static class NumberExtensions
{
    public static int Increment(this int input, int count) => (input + 1).AbsWrap(count);

    public static int Decrement(this int input, int count) => (input - 1).AbsWrap(count);

    public static int AbsWrap(this int input, int count) => (input % count + count) % count;

    public static float AbsWrap(this float input, float total) => (input % total + total) % total;
}
