using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>Makes shaders that draw as another one does, but only where the soft masks above let them.</summary>
public static class SoftMaskShader
{
    private const string c_shade =
        """
        #if defined(SOFTMASK_DEPTH_4)
        #define MASKS 4
        #elif defined(SOFTMASK_DEPTH_3)
        #define MASKS 3
        #elif defined(SOFTMASK_DEPTH_2)
        #define MASKS 2
        #else
        #define MASKS 1
        #endif

        uniform sampler2D _SoftMask0;
        #if MASKS > 1
        uniform sampler2D _SoftMask1;
        #endif
        #if MASKS > 2
        uniform sampler2D _SoftMask2;
        #endif
        #if MASKS > 3
        uniform sampler2D _SoftMask3;
        #endif
        uniform mat4 _SoftMask_WorldToMask[4];
        uniform float _SoftMask_InvertOutsides[4];
        uniform vec4 _SoftMask_Rect[4];
        uniform vec4 _SoftMask_UVRect[4];

        #ifndef SOFTMASK_SIMPLE
        uniform float _SoftMask_BorderMode[4];
        uniform vec4 _SoftMask_BorderRect[4];
        uniform vec4 _SoftMask_uu1_uu2[64];
        uniform vec4 _SoftMask_aa1_w[64];
        uniform vec4 _SoftMask_repeat[64];

        vec2 uvInCell(int mask, vec2 point)
        {
            vec4 border = _SoftMask_BorderRect[mask];
            int column = point.x < border.x ? 0 : point.x < border.z ? 1 : 5;
            int row = point.y < border.y ? 0 : point.y < border.w ? 2 : 10;
            int cell = mask * 16 + column + row;
            vec4 place = _SoftMask_aa1_w[cell];
            vec2 share = (point - place.xy) / max(place.zw, vec2(0.0001));
            vec2 times = _SoftMask_repeat[cell].xy;
            if (_SoftMask_BorderMode[mask] > 1.5)
                share = mix(share, fract(share * times), step(0.0001, times));
            vec4 uv = _SoftMask_uu1_uu2[cell];
            return mix(uv.xy, uv.zw, share);
        }
        #endif

        float softMask(sampler2D picture, int mask)
        {
            vec2 point = (_SoftMask_WorldToMask[mask] * vec4(v_world, 0.0, 1.0)).xy;
            vec4 area = _SoftMask_Rect[mask];
            if (any(lessThan(point, area.xy)) || any(greaterThan(point, area.zw)))
                return _SoftMask_InvertOutsides[mask];
            vec4 uvArea = _SoftMask_UVRect[mask];
            vec2 uv = mix(uvArea.xy, uvArea.zw, (point - area.xy) / max(area.zw - area.xy, vec2(0.0001)));
        #ifndef SOFTMASK_SIMPLE
            if (_SoftMask_BorderMode[mask] > 0.5)
                uv = uvInCell(mask, point);
        #endif
            return textureLod(picture, uv, 0.0).a;
        }

        vec4 shade(vec4 colour)
        {
            float shown = softMask(_SoftMask0, 0);
        #if MASKS > 1
            shown *= softMask(_SoftMask1, 1);
        #endif
        #if MASKS > 2
            shown *= softMask(_SoftMask2, 2);
        #endif
        #if MASKS > 3
            shown *= softMask(_SoftMask3, 3);
        #endif
            return shadeUnmasked(colour) * shown;
        }
        """;

    /// <summary>A new shader for another one. Make it known with <see cref="SoftMaskConfig.AddReplacementPair"/>.</summary>
    public static Shader For(Shader original) => Shader.Register(new Shader($"{original.Name} (Soft Masked)")
    {
        PlaceCode = original.PlaceCode,
        ShadeCode = $"#define shade shadeUnmasked\n{original.ShadeCode ?? Shader.PlainShadeCode}\n#undef shade\n{c_shade}",
        HasStencil = original.HasStencil,
        Variants = original == Shader.Default ? [AllMaskParameters.ONE_MASK] : []
    });
}
