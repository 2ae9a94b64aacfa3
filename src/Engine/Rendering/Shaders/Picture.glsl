// Fills a whole picture from another: DrawTexture is the source.
uniform sampler2D DrawTexture;
uniform sampler2D _Bloom;
uniform vec4 _ColorMix;
uniform vec4 _Parameter;
uniform vec4 _Color;
uniform float _Range;
uniform float _Power;
uniform float _Rate;

#ifdef VERTEX
out vec2 uv;

void main()
{
    uv = vec2(gl_VertexID == 1 ? 2.0 : 0.0, gl_VertexID == 2 ? 2.0 : 0.0);
    gl_Position = vec4(uv * 2.0 - 1.0, 0.0, 1.0);
}
#else
in vec2 uv;

vec4 blur(vec2 way)
{
    vec2 step = way / vec2(textureSize(DrawTexture, 0)) * _Parameter.x;
    return texture(DrawTexture, uv) * 0.28
        + (texture(DrawTexture, uv + step) + texture(DrawTexture, uv - step)) * 0.22
        + (texture(DrawTexture, uv + step * 2.3) + texture(DrawTexture, uv - step * 2.3)) * 0.1
        + (texture(DrawTexture, uv + step * 3.8) + texture(DrawTexture, uv - step * 3.8)) * 0.04;
}

void main()
{
#ifdef BRIGHT
    vec2 half_ = 1.0 / vec2(textureSize(DrawTexture, 0));
    vec4 color = (texture(DrawTexture, uv + half_) + texture(DrawTexture, uv - half_)
        + texture(DrawTexture, uv + half_ * vec2(1, -1)) + texture(DrawTexture, uv + half_ * vec2(-1, 1))) * 0.25;
    Result = max(color - _Parameter.w, 0.0) * _Parameter.z;
#elif defined(BLUR_UP)
    Result = blur(vec2(0.0, 1.0));
#elif defined(BLUR_ACROSS)
    Result = blur(vec2(1.0, 0.0));
#elif defined(BLOOM)
    vec4 color = texture(DrawTexture, uv);
    vec3 glow = texture(_Bloom, uv).rgb * _ColorMix.rgb;
    Result = vec4(1.0 - (1.0 - min(color.rgb, 1.0)) * (1.0 - min(glow, 1.0)), color.a);
#elif defined(MASK)
    // Darkens from the edge inwards while the rate grows; range is how far, power how hard.
    vec4 color = texture(DrawTexture, uv);
    float edge = clamp(length((uv - 0.5) * 1.6) * _Range, 0.0, 1.0);
    float shade = _Rate * clamp(0.45 + 0.55 * pow(edge, 1.5), 0.0, 1.0) * clamp(_Power, 0.0, 1.0);
    Result = vec4(mix(color.rgb, color.rgb * _Color.rgb * 0.22, shade), color.a);
#else
    Result = texture(DrawTexture, uv);
#endif
}
#endif
