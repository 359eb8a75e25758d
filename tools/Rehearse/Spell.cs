namespace Rehearsals;

/// <summary>For how long something has been amiss, as somebody knows who looks now and then.</summary>
internal struct Spell
{
    public float Seconds { get; private set; }

    /// <summary>True once in each spell: at the first look at which it has lasted longer than it may.</summary>
    public bool IsTooLong(bool isAmiss, float sinceLastLook, float longest)
    {
        float before = Seconds;
        Seconds = isAmiss ? Seconds + sinceLastLook : 0;
        return before <= longest && Seconds > longest;
    }
}
