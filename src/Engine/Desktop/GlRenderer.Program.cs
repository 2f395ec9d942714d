/*
 * Builds the renderer's shader programs and switches between them. The constructor completes two
 * shared GLSL sources with a version header and the caller's expression, then compiles and links
 * them, which needs a current OpenGL context. Use binds a program and sets its uniforms, so it
 * must precede the draw calls.
 */
using System.Numerics;
using Silk.NET.OpenGL;

namespace Felt;

public sealed unsafe partial class GlRenderer
{
    /// <summary>A shader program that combines some of: the texture, a uniform tint or the vertex colors, and the vertex glow.</summary>
    private sealed class Program
    {
        /// <summary>
        /// The locations match the VertexAttribPointer calls in the renderer's constructor. Depths
        /// from 0 to w are stretched to OpenGL's clip range of -w to w: the 0.5 in CopyStage
        /// becomes 0.
        /// </summary>
        private const string Vertices = """
            layout(location = 0) in vec3 position;
            layout(location = 1) in vec2 place;
            layout(location = 2) in vec4 shade;
            layout(location = 3) in vec4 light;
            uniform mat4 view;
            out vec2 uv;
            out vec4 color, glow;
            void main()
            {
                vec4 at = view * vec4(position, 1.0);
                gl_Position = vec4(at.xy, at.z * 2.0 - at.w, at.w);
                uv = place;
                color = shade;
                glow = light;
            }
            """;

        /// <summary>
        /// The semicolon after RESULT lets the inserted text carry a second statement, as the alpha
        /// tests do. No code sets the sampler, so it reads texture unit 0.
        /// </summary>
        private const string Pixels = """
            in vec2 uv;
            in vec4 color, glow;
            uniform sampler2D picture;
            uniform vec4 tint;
            out vec4 result;
            void main()
            {
                vec4 texel = texture(picture, uv);
                result = RESULT;
            }
            """;

        private readonly GL _gl;
        private readonly uint _program;
        private readonly int _view, _tint;

        public Program(GL gl, string result)
        {
            _gl = gl;
            _program = gl.CreateProgram();
            // OpenGL 3.1 gets GLSL 1.40, which needs the extension for layout(location); 3.3 and
            // 4.x get 3.30.
            bool isOlder = gl.GetInteger(GetPName.MajorVersion) == 3 && gl.GetInteger(GetPName.MinorVersion) < 3;
            string version = isOlder ? "#version 140\n#extension GL_ARB_explicit_attrib_location : require\n" : "#version 330 core\n";
            uint vertex = Compile(ShaderType.VertexShader, version + Vertices);
            uint pixel = Compile(ShaderType.FragmentShader, version + Pixels.Replace("RESULT", result, StringComparison.Ordinal));
            gl.AttachShader(_program, vertex);
            gl.AttachShader(_program, pixel);
            gl.LinkProgram(_program);
            if (gl.GetProgram(_program, ProgramPropertyARB.LinkStatus) == 0)
                throw new InvalidOperationException(gl.GetProgramInfoLog(_program));
            gl.DeleteShader(vertex);
            gl.DeleteShader(pixel);
            _view = gl.GetUniformLocation(_program, "view");
            // This is -1 when the result leaves tint unused, as "texel" does; OpenGL ignores
            // writes to -1.
            _tint = gl.GetUniformLocation(_program, "tint");
        }

        public void Use(in Matrix4x4 view, uint tint)
        {
            _gl.UseProgram(_program);
            // Matrix4x4 stores rows for row vectors; GLSL reads them as columns, which suits view
            // * vector without transposing.
            fixed (float* first = &view.M11)
                _gl.UniformMatrix4(_view, 1, transpose: false, first);
            // Red is the lowest byte, alpha the highest: 0xFF0000FF gives (1, 0, 0, 1).
            _gl.Uniform4(_tint, new Vector4((byte)tint, (byte)(tint >> 8), (byte)(tint >> 16), tint >> 24) / 255);
        }

        private uint Compile(ShaderType type, string source)
        {
            uint shader = _gl.CreateShader(type);
            _gl.ShaderSource(shader, source);
            _gl.CompileShader(shader);
            if (_gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0)
                throw new InvalidOperationException(_gl.GetShaderInfoLog(shader));
            return shader;
        }
    }
}
