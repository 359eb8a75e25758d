using System.Diagnostics.CodeAnalysis;
using System.Reflection;

namespace Engine;

// Nobody else may use what is used here.
#pragma warning disable RS0030

/// <summary>
/// Looks into the game's own classes. Where the program is compiled beforehand, all members of those are kept, and of others only what the
/// compiler sees in use. So whoever needs a class that he knows only while the game runs asks here, and for nobody else's.
/// </summary>
public static class OwnTypes
{
    private const string Kept = "The program's project keeps the game's own assemblies whole: TrimmerRootAssembly in Bravonauts.csproj.";

    [UnconditionalSuppressMessage("Trimming", "IL2070", Justification = Kept)]
    public static FieldInfo[] FieldsOf(Type type, BindingFlags which) => type.GetFields(which);

    [UnconditionalSuppressMessage("Trimming", "IL2070", Justification = Kept)]
    public static MemberInfo[] MembersOf(Type type, BindingFlags which) => type.GetMembers(which);

    [UnconditionalSuppressMessage("Trimming", "IL2070", Justification = Kept)]
    public static MethodInfo? MethodOf(Type type, string name, BindingFlags which) => type.GetMethod(name, which, Type.EmptyTypes);

    [UnconditionalSuppressMessage("Trimming", "IL2070", Justification = Kept)]
    public static ConstructorInfo[] ConstructorsOf(Type type) => type.GetConstructors();

    [UnconditionalSuppressMessage("Trimming", "IL2026", Justification = Kept)]
    public static Type[] In(Assembly assembly) => assembly.GetTypes();

    [UnconditionalSuppressMessage("Trimming", "IL2067", Justification = Kept)]
    public static object Make(Type type) => Activator.CreateInstance(type)!;

    [UnconditionalSuppressMessage("Trimming", "IL2067", Justification = Kept)]
    public static object Make(Type type, object argument) => Activator.CreateInstance(type, argument)!;
}
