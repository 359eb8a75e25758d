/*
 * Builds the GLSL source of one shader stage from embedded resources: a header of defines, then
 * the file's lines, with the text of included files put in place.
 */
using System.Text;

namespace Engine.Desktop;

/// <summary>Reads shader files and puts what they include in place.</summary>
internal static class ShaderText
{
    private const string Include = "#include ";

    public static string Read(string file, string stage, ReadOnlySpan<string> switches)
    {
        // GLSL wants #version ahead of all other code, so the defines come after it and before the
        // file's own lines, which test them.
        var text = new StringBuilder("#version 330 core\n").Append("#define ").Append(stage).Append('\n');
        foreach (string name in switches)
        {
            text.Append("#define ").Append(name).Append('\n');
        }

        Append(text, file);
        return text.ToString();
    }

    private static void Append(StringBuilder text, string file)
    {
        using Stream stream = typeof(ShaderText).Assembly.GetManifestResourceStream(file)
            ?? throw new GraphicsException($"Shader file {file} is missing.");
        using var reader = new StreamReader(stream);
        while (reader.ReadLine() is { } line)
        {
            if (line.StartsWith(Include, StringComparison.Ordinal))
            {
                // What is left, such as View.glsl from #include "View.glsl", is itself a resource
                // name, and that file may include more.
                Append(text, line[Include.Length..].Trim('"', ' '));
            }
            else
            {
                text.Append(line).Append('\n');
            }
        }
    }
}
