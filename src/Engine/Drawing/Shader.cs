using System.Text;

namespace Velmora.Engine;

/// <summary>A program for the graphics card, from the texts in <c>Drawing/Shaders</c>. Switches in them are chosen when it is built.</summary>
sealed unsafe class Shader
{
    public const uint FrameBlock = 0, BonesBlock = 1;

    readonly uint _id;

    /// <param name="name">For the log, when it fails.</param>
    /// <param name="vertex">Names of files, joined in order.</param>
    /// <param name="fragment">Likewise.</param>
    /// <param name="switches">Defined in both.</param>
    public Shader(string name, string[] vertex, string[] fragment, params ReadOnlySpan<string> switches)
    {
        var head = new StringBuilder("#version 330 core\n");
        foreach (var each in switches)
            head.Append("#define ").Append(each).Append('\n');
        _id = Gl.CreateProgram();
        foreach (var (kind, files) in (ReadOnlySpan<(uint, string[])>)[(Gl.VertexShader, vertex), (Gl.FragmentShader, fragment)])
        {
            var part = Compile(name, kind, head + string.Concat(files.Select(Read)));
            Gl.AttachShader(_id, part);
            Gl.DeleteShader(part);
        }
        Gl.LinkProgram(_id);
        Check(name, _id, Gl.LinkStatus, Gl.GetProgramiv, Gl.GetProgramInfoLog);
        Connect("Frame", FrameBlock);
        Connect("Bones", BonesBlock);
    }

    /// <summary>The driver may let go of what it builds shaders with: where the processor draws, 7 MB. The next one takes 3 ms longer.</summary>
    public static void PutCompilerAway()
    {
        if (Gl.ReleaseShaderCompiler != null)
            Gl.ReleaseShaderCompiler();
    }

    public void Use() => Gl.UseProgram(_id);

    /// <summary>Where a value goes; -1 when this shader has no use for it, which OpenGL ignores.</summary>
    public int Find(string uniform)
    {
        fixed (byte* name = Encoding.ASCII.GetBytes(uniform + "\0"))
            return Gl.GetUniformLocation(_id, name);
    }

    /// <summary>Tells it once which texture unit a picture is read from.</summary>
    public void ReadFrom(string sampler, int unit)
    {
        Use();
        Gl.Uniform1i(Find(sampler), unit);
    }

    void Connect(string block, uint to)
    {
        fixed (byte* name = Encoding.ASCII.GetBytes(block + "\0"))
        {
            var index = Gl.GetUniformBlockIndex(_id, name);
            if (index != uint.MaxValue)
                Gl.UniformBlockBinding(_id, index, to);
        }
    }

    static string Read(string file)
    {
        using var stream = typeof(Shader).Assembly.GetManifestResourceStream(file) ?? throw new FileNotFoundException($"No shader text '{file}'.");
        return new StreamReader(stream).ReadToEnd();
    }

    static uint Compile(string name, uint kind, string text)
    {
        var id = Gl.CreateShader(kind);
        fixed (byte* source = Encoding.ASCII.GetBytes(text + "\0"))
            Gl.ShaderSource(id, 1, &source, null);
        Gl.CompileShader(id);
        Check(name, id, Gl.CompileStatus, Gl.GetShaderiv, Gl.GetShaderInfoLog);
        return id;
    }

    static void Check(string name, uint id, uint what, delegate* unmanaged<uint, uint, int*, void> ask, delegate* unmanaged<uint, int, int*,
        byte*, void> explain)
    {
        int isFine;
        ask(id, what, &isFine);
        if (isFine != 0)
            return;
        var text = stackalloc byte[1024];
        int length;
        explain(id, 1024, &length, text);
        throw new InvalidOperationException($"Shader '{name}': {Encoding.UTF8.GetString(text, length).Trim()}");
    }
}
